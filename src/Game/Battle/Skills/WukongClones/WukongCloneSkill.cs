/*
 * Each cast puts monkeys around the hero, up to Stat.projectileCount of them, until the field is
 * full. LoadConfig fills the tuning fields, and SpawnClone copies them onto a monkey once, as it
 * appears. The monkeys are gathered in m_Clones, whose count is held against the cap and through
 * which StopSkill dismisses them together.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Calls up monkeys around the hero, who roam the field until their time is up.</summary>
public sealed class WukongCloneSkill : HeroUniqueSkill
{
    public Template? m_WukongClonePrefab;

    readonly Troop m_Clones = new();
    float m_MonkeyAtkMultiplier;
    float m_MonkeySkillMultiplier;
    float m_MonkeyAtkSqrRange;
    float m_SpawnRange;
    int m_MaxSpawnClone;
    int m_SpecialAttackCount;

    /// <summary>One more than the cap can be on the field; a cap below 1 is none.</summary>
    bool HasRoom => m_MaxSpawnClone < 1 || m_Clones.Count <= m_MaxSpawnClone;

    public override void LoadPrefabs() => Pooled(m_WukongClonePrefab);

    public override void UseSkill() => Cast();

    public override void StopSkill()
    {
        base.StopSkill();
        m_Clones.Dismiss();
    }

    protected override void LoadConfig()
    {
        m_MonkeyAtkMultiplier = Named("monkey_dmg_multiplier");
        m_MonkeySkillMultiplier = Named("monkey_skill_dmg_multiplier");
        m_MonkeyAtkSqrRange = Tuned("monkey_atk_sqr_range", 3.5f);
        m_SpawnRange = Named("monkey_spawn_range");
        m_AttackSpeedMultiplier = Tuned("monkey_atk_speed", 1);
        // The cast drops fractions, and a result below 1 lifts the cap altogether, as HasRoom
        // reads it.
        m_MaxSpawnClone = (int)Named("max_spawn", 10);
        m_SpecialAttackCount = (int)Named("special_atk_count", 3);
    }

    protected override void OnCast()
    {
        // Room is tested again before each spawn: with a cap of 10 and 9 monkeys out, a cast of 5
        // adds two and stops at 11.
        for (int index = 0; index < Stat.projectileCount && HasRoom; index++) SpawnClone();
    }

    void SpawnClone()
    {
        var spot = WithinWalls(m_Hero.Position + Dice.InDisc * m_SpawnRange);
        // A spot that is fenced out is not rolled again; the monkey then starts where the hero
        // stands.
        if (Footing.IsFencedOut(spot)) spot = m_Hero.Position;
        if (Summon.Spawn<WukongClone>(m_WukongClonePrefab, this, spot, Duration) is not { } monkey) return;

        SoundConfig.getInstance().PlaySoundClone();
        monkey.m_MoveSpeed = Stat.speed;
        monkey.m_AtkSpeed = m_AttackSpeedMultiplier;
        // The setting is a squared distance, so 3.5 becomes a range of about 1.87.
        monkey.m_AtkRange = MathF.Sqrt(m_MonkeyAtkSqrRange);
        monkey.specialAtk = m_SpecialAttackCount;
        monkey.SetAttackProperty(Stat, m_MonkeyAtkMultiplier);
        monkey.m_DmgBoxSkill.m_DmgMultiplier = m_MonkeySkillMultiplier;
        monkey.Appear(Dice.Direction);
        m_Clones.Add(monkey);
    }
}
