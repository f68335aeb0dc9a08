using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>
/// A weapon that strikes with the hero's attack clip: each swing plays it once and strikes at its event. A clip that is cut short
/// counts as played, so the weapon never hangs.
/// </summary>
public abstract class SwingSkill : WeaponSkill
{
    readonly Action<string> m_OnClipEvent;
    int m_Swing;

    protected SwingSkill() => m_OnClipEvent = OnClipEvent;

    /// <summary>How many swings one attack has.</summary>
    protected virtual int Swings => 1;

    protected override IEnumerator<Wait> IVolley()
    {
        for (m_Swing = 0; m_Swing < Swings && TakeAim(m_Swing); m_Swing++)
        {
            var clip = m_Hero.DoAnimAttack(m_AttackSpeedMultiplier).OnEvent(m_OnClipEvent);
            while (clip.IsRunning) yield return Wait.NextFrame;
        }
    }

    /// <summary>Lays a blow before the hero, with the level's size and knockback.</summary>
    protected MeleeProjectile? Blow(Vector2 direction)
    {
        if (Spawn<MeleeProjectile>(Chest, Size) is not { } blow) return null;
        blow.m_Knockback = Stat.knockback;
        blow.StartMove(direction);
        return blow;
    }

    /// <summary>A blade's wave with the level's size and knockback, and a share of its damage; still to be started.</summary>
    protected SwordBlast? Wave(Template? template, Vector2 at, float share = 1)
    {
        if (SkillProjectile.Spawn<SwordBlast>(template, m_Hero, perkName, Stat.dmgRatio * share, at, Size) is not { } wave) return null;
        wave.m_Knockback = Stat.knockback;
        return wave;
    }

    void OnClipEvent(string name)
    {
        if (m_IsUsingSkill && name == m_Hero.GetWeaponAnimByPose()) Shoot(m_Swing);
    }
}
