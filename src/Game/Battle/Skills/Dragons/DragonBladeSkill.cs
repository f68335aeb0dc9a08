/*
 * Each Fire makes one cut along the hero's way and counts it; the cut that fills the count also
 * releases a fan of waves and starts the count again. With the right gear, each wave that has a
 * FlameTrail is handed m_Flames, which LoadConfig builds.
 */
using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Cuts where the hero walks, and every few cuts sends out a fan of dragons' heads, which may leave the ground burning.</summary>
public sealed class DragonBladeSkill : SwingSkill
{
    const int UsualSlashesPerFan = 4;
    const float UsualHalfSpread = 40;
    const float UsualFlameInterval = 1;

    public Template? m_Wave;
    public Template? m_SmallFlame;

    Template? m_WavePrefab, m_SmallFlamePrefab;
    SmallFlames m_Flames;
    Vector2 m_Direction;
    int m_SlashCount, m_SlashesPerFan;
    float m_HalfMaxSpread;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_WavePrefab = Pooled(m_Wave);
        m_SmallFlamePrefab = Pooled(m_SmallFlame);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        m_SlashCount = 0;
    }

    protected override void LoadConfig()
    {
        base.LoadConfig();
        m_SlashesPerFan = TunedCount("super_slash", UsualSlashesPerFan);
        m_HalfMaxSpread = Tuned("spread", UsualHalfSpread);
        // Uses the template that LoadPrefabs stores, so the prefabs have to be loaded before the
        // settings.
        m_Flames = SmallFlames.Of(m_SkillData, m_SmallFlamePrefab, UsualFlameInterval);
    }

    protected override bool TakeAim(int index)
    {
        // Kept from the moment of aiming, so that the cut and its whole fan share one direction
        // even if the hero turns.
        m_Direction = m_Hero.m_MoveDirection;
        return true;
    }

    protected override void Fire(int index)
    {
        Blow(m_Direction);
        // With 4 slashes per fan, cuts one to three return here, and the fourth sends the fan
        // right after its own cut.
        if (++m_SlashCount < m_SlashesPerFan) return;

        m_SlashCount = 0;
        for (int wave = 0; wave < Stat.projectileCount; wave++)
            ShootSwordWave(InFan(m_Direction.Angle(), m_HalfMaxSpread, wave, Stat.projectileCount));
    }

    void ShootSwordWave(Vector2 direction)
    {
        if (Wave(m_WavePrefab, Chest) is not { } wave) return;
        wave.m_Range = Stat.range;
        wave.StartMove(direction, Speed);

        // A head that flies to the left must not lie on its back.
        if (direction.X < 0) wave.Object.LocalScale *= new Vector2(1, -1);
        if (Gear.m_DragonSwordFlame) wave.Get<FlameTrail>()?.Kindle(m_Flames, scale: 1);
    }
}
