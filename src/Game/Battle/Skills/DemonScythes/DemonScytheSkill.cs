/*
 * Fire counts the hero's slashes and passes each to DoSlash, which spawns the plain or the round
 * projectile. The hero's slashes carry m_OnKill, which brings their kills to
 * OnEnemyKilledDisappear, where a scarecrow may be put up. A scarecrow swings through
 * SlashForScarecrow, which shares DoSlash but attaches no listener. m_Scarecrows gathers them for
 * the limit and for their dismissal on deactivation.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Slashes toward the nearest foe, and after every few slashes all around. Those whom it kills may leave a scarecrow.</summary>
public sealed class DemonScytheSkill : SwingSkill
{
    public Template? m_RoundProjectile;
    public Template? m_ScarecrowPrefab;

    readonly Troop m_Scarecrows = new();
    readonly KillListeners m_OnKill;
    Vector2 m_SlashDirection;
    int m_SlashCount;
    int m_SlashNum;
    int m_MaxScarecrow;
    float m_RateSummonScarecrow;
    float m_DmgRateScarecrow;

    public DemonScytheSkill() => m_OnKill = new KillListeners(OnDeath: null, OnEnemyKilledDisappear);

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        Pooled(m_RoundProjectile);
        Pooled(m_ScarecrowPrefab);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        m_SlashCount = 0;
    }

    public override void DeactivateSkill()
    {
        base.DeactivateSkill();
        m_Scarecrows.Dismiss();
    }

    /// <summary>A swing of one of its scarecrows, whose kills leave nothing.</summary>
    public void SlashForScarecrow(Vector2 from, Vector2 direction, bool isRound) =>
        DoSlash(from, direction, isRound, scale: 1)?.m_MeleeDmgMultiplier = m_DmgRateScarecrow;

    protected override void LoadConfig()
    {
        base.LoadConfig();
        m_SlashNum = TunedCount("circularSlash", 3);
        m_MaxScarecrow = TunedCount("maxScarecrow", 10);
        m_DmgRateScarecrow = Named("scarecrowDmgRate");
        m_RateSummonScarecrow = Named("scarecrowRate");
        // Gear only improves a chance that the skill's own data grants: 0.2 with a bonus of 0.1
        // becomes 0.3, but 0 stays 0.
        if (m_RateSummonScarecrow > 0) m_RateSummonScarecrow += MathF.Max(0, Gear.m_ScarecrowRate);
    }

    protected override bool TakeAim(int index)
    {
        float? angle = AimAtTarget();
        // Without a target the slash follows the hero's way, and the answer is true regardless, so
        // a missing foe does not hold back the swing.
        m_SlashDirection = angle is null ? m_Hero.m_MoveDirection : Maths.Direction(angle.Value);
        return true;
    }

    protected override void Fire(int index)
    {
        // With m_SlashNum at 3, three plain slashes take the count from 0 to 3, and the fourth is
        // round and sets it back to 0.
        bool isRound = m_SlashCount >= m_SlashNum;
        m_SlashCount = isRound ? 0 : m_SlashCount + 1;
        DoSlash(Chest, m_SlashDirection, isRound, Size)?.m_OnKill = m_OnKill;
    }

    MeleeProjectile? DoSlash(Vector2 from, Vector2 direction, bool isRound, float scale)
    {
        var template = isRound ? m_RoundProjectile : Prefab;
        // The answer is null when nothing was spawned, and both callers then skip the setting that
        // they add.
        if (SkillProjectile.Spawn<MeleeProjectile>(template, m_Hero, perkName, Stat.dmgRatio, from, scale) is not { } slash) return null;

        if (isRound) SoundConfig.getInstance().PlaySoundDemonScytheSpin();
        else SoundConfig.getInstance().PlaySoundDemonScythe();
        slash.m_Knockback = Stat.knockback;
        // Set for every slash; SlashForScarecrow replaces it on the one it gets back, and the
        // hero's keeps the 1.
        slash.m_MeleeDmgMultiplier = 1;

        // The round one lies flat on the ground, and is only mirrored.
        slash.StartMove(isRound ? new Vector2(direction.X < 0 ? -1 : 1, 0) : direction);
        return slash;
    }

    void OnEnemyKilledDisappear(EnemyController enemy)
    {
        // A kill reported after the skill went inactive adds nobody. The dice are rolled only
        // while there is room for another.
        if (!m_Active || m_Scarecrows.Count >= m_MaxScarecrow || !Dice.Chance(m_RateSummonScarecrow)) return;
        if (Summon.Spawn<Scarecrow>(m_ScarecrowPrefab, this, WithinWalls(enemy.Position), Duration) is not { } scarecrow) return;

        scarecrow.m_Health?.SetHP(Stat.hpRatio * Gear.m_HP);
        scarecrow.Deploy(this, Size);
        m_Scarecrows.Add(scarecrow);
    }
}
