using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>A beast that charges three times over or sends one great wave, and fouls the ground behind it, most while it charges.</summary>
public abstract class WallowingBoss : BossController
{
    const float PuddleSeconds = 5, DripEvery = 1, DripEveryInCharge = 0.2f;
    const int PuddleBin = 30;

    public Template? m_PoisonTrail;

    protected override string FireBone => "fire_point";

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_PoisonTrail, PuddleBin);
    }

    public override void OnAppearFinish()
    {
        base.OnAppearFinish();
        Run(ISpawnPoison());
    }

    protected BossRotation RotationOf(ChargeBehavior charge, string shootClip)
    {
        charge.m_PunchTime = 3;
        return new()
        {
            Move = new MovingBehavior(this).For(1.5f, 3),
            Attacks = [charge, new DragonShoot(this, shootClip) { OnShootProjectile = MegaShot() }.For(0.3f)],
            Rest = new IdleBehavior(this).For(0.3f),
        };
    }

    IEnumerator<Wait> ISpawnPoison()
    {
        while (IS_ALIVE)
        {
            LeavePuddle(m_PoisonTrail, PuddleSeconds);
            yield return Wait.Seconds(m_CurrentSkill is ChargeBehavior ? DripEveryInCharge : DripEvery);
        }
    }
}
