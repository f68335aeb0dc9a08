/*
 * Adds a ring of projectiles to the burst of each decoy. LoadConfig reads the ring's numbers under
 * the m_Keys prefix, and OnEndShroom, called by the bursting Shroom, spawns the shots where it
 * stood and passes each to Launch, which a subclass can override to start its own kind.
 */
using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>An evolved shroom whose burst also throws a ring of something else.</summary>
public class RingShroomSkill : ShroomSkill
{
    const int UsualCount = 6;

    /// <summary>What the ring is made of.</summary>
    public Template? m_RingOf;

    /// <summary>How the perk's numbers for the ring begin: "torch" for "torch_size".</summary>
    public string m_Keys = "";

    public float m_RingSize = 1;
    public float m_RingSpeed = 3;
    public float m_RingDmgRatio = 0.5f;
    public string m_RingSound = "";

    Template? m_RingPrefab;
    int m_RingCount;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_RingPrefab = Pooled(m_RingOf);
    }

    /// <summary>
    /// The base call comes before the check on the hero, so that a decoy bursting after his death
    /// still frees its place in the count; only the ring is left out.
    /// </summary>
    public override void OnEndShroom(Vector2 at)
    {
        base.OnEndShroom(at);
        if (!m_Hero.IS_ALIVE) return;

        SkillSounds.Play(m_RingSound);
        // A bonus of 0.5 turns size 1 into 1.5.
        float size = m_RingSize * (1 + Current.m_Stat_BonusBulletRange);
        float speed = m_RingSpeed * (1 + Current.m_Stat_BonusBulletSpeed);
        for (int index = 0; index < m_RingCount; index++)
            if (SkillProjectile.Spawn<SkillProjectile>(m_RingPrefab, m_Hero, perkName, m_RingDmgRatio, at, size) is { } shot)
                Launch(shot, LikeAClock(index, m_RingCount), speed);
    }

    protected virtual void Launch(SkillProjectile shot, Vector2 direction, float speed) => shot.StartMove(direction, speed);

    /// <summary>
    /// With m_Keys "torch" the count is read from "torch_spawn_count".
    /// </summary>
    protected override void LoadConfig()
    {
        m_RingCount = TunedCount($"{m_Keys}_spawn_count", UsualCount);
        m_RingSize = Tuned($"{m_Keys}_size", m_RingSize);
        m_RingSpeed = Tuned($"{m_Keys}_speed", m_RingSpeed);
        m_RingDmgRatio = Tuned($"{m_Keys}_dmg", m_RingDmgRatio);
    }

    protected override IEnumerable<string> Check() => [.. base.Check(), .. SkillSounds.Check(m_RingSound)];
}
