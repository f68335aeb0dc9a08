/*
 * Applies the gear's chakram bonuses to the skill's stats and throws each disc from the hero's
 * position. SpawnChakram takes the number of splits, so that a subclass can throw splitting discs
 * the same way.
 */
using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Throws all its discs at once, the first at the nearest target.</summary>
public class ChakramSkill : PerkSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.dmgRatio = Grown(Stat.dmgRatio, Gear.m_Stat_Chakram_DMG);
        // A negative bonus counts as zero: 3 seconds with -1 stay 3.
        Stat.duration += MathF.Max(0, Gear.m_Stat_Chakram_Duration);
    }

    protected override void Fire(int index) => SpawnChakram(FirstAimedOthersAnywhere(index, m_Hero.Position), splits: 0);

    protected void SpawnChakram(Vector2 direction, int splits) =>
        Spawn<Chakram>(m_Hero.Position, Size)?.StartMove(direction, Speed, Stat.duration, splits);
}
