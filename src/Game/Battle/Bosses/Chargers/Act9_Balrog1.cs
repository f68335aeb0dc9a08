/*
 * Sets up a rotation of charges, shockwaves, walks and rests, and keeps the slash outside it, as a
 * behaviour that ChooseAfter offers by the target's distance. The slash runs in three callbacks:
 * MarkSlash lays the mark, Slash strikes where it lies, and Lift takes it away. What they share is
 * m_Slash, whose position carries the aim from the first to the second.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>A fire lord, who opens with a very fast charge, slams waves of fire, and slashes at whoever comes close.</summary>
public sealed class Act9_Balrog1 : BossController
{
    /// <summary>Slow enough for a step out of the mark.</summary>
    const float SlashPace = 0.5f;

    /// <summary>How far towards the target the middle of the mark lies.</summary>
    const float SwordReach = 1.5f;

    public float m_PunchSpeedModifier = 10, m_CheckDistance = 2;
    public int m_PunchTime = 1;
    public Template? m_SlashEffect;

    [Child] MarkedBlow m_Slash = null!;

    BalrogSlashBehavior m_SlashBehavior = null!;

    protected override string FireBone => "Sword";

    public override string GetAnimMove() => GetAnimByGunType("walk");

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_SlashEffect, 1);
    }

    public override void SpawnBullet(Vector2 posStart, Vector2 direction) => SpawnNonHomingBullet(posStart, direction);

    protected override BossRotation BuildRotation()
    {
        var charge = new PunchTowardBehavior(this, "skill3", m_PunchSpeedModifier) { m_PunchTime = m_PunchTime, StopsAtWalls = true };
        // Taking m_Slash.Lift as a delegate needs the child to be bound before this runs. The
        // behaviour is kept in a field because MarkSlash reads its SecondsToBlow and ChooseAfter
        // hands it on.
        m_SlashBehavior = new(this, "skill2", "skill2")
        {
            animationTimeScale = SlashPace,
            OnStartSkill = MarkSlash,
            OnLockAim = Slash,
            OnEndSkill = m_Slash.Lift,
        };
        return new()
        {
            Opening = charge,
            Move = new MovingBehavior(this).For(1, 3),
            Attacks = [charge, new TrollShockwaveAttackBehavior(this, "skill1", "skill1") { isDoLastHit = false }],
            Rest = new IdleBehavior(this).For(0.2f, 0.8f),
        };
    }

    protected override BossStep ChooseAfter(BossBehavior? previous) => ChooseByReach(previous, m_SlashBehavior, m_CheckDistance);

    void MarkSlash()
    {
        DoTurnTowardTarget();
        m_Slash.Lay(Middle + enemyDirection * SwordReach, m_SlashBehavior.SecondsToBlow);
    }

    void Slash()
    {
        // The blow's direction comes from the mark and not from the target, so whoever has left
        // the mark is not followed. With the mark 1.5 away, the effect plays at 0.75, halfway to
        // it.
        var way = m_Slash.Position - Middle;
        Face(way);
        OneShot.Play(m_SlashEffect, Middle + way / 2, rotation: way.Angle());
        m_Signs.Slam(m_Slash.Position);
        m_Slash.Strike(this, m_DMGMelee);
    }
}
