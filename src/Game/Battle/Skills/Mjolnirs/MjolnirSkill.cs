/*
 * Picks a point for each strike and passes it to SpawnLightningObject, which subclasses replace to
 * change the strike.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Strikes of lightning: the first on the nearest enemy, the others on any near the hero.</summary>
public class MjolnirSkill : PerkSkill
{
    const float Near = 5;

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.size = Grown(Stat.size, Gear.m_Stat_Mjolnir_Range);
        Stat.projectileCount += Math.Max(0, Gear.m_Stat_Mjolnir_Count);
    }

    /// <summary>
    /// Without a victim, the strike lands 1 to 3 units from the hero.
    /// </summary>
    protected sealed override void Fire(int index) =>
        SpawnLightningObject(VictimOf(index)?.Position ?? m_Hero.Position + Dice.Direction * Dice.Range(1f, 3f));

    protected virtual void SpawnLightningObject(Vector2 point) => Spawn<Mjolnir>(point, Size)?.Strike();

    /// <summary>
    /// In the arena each index takes FindTarget's result; elsewhere only index 0 does, and falls
    /// back on a random enemy within 5.
    /// </summary>
    CharacterBase? VictimOf(int index) =>
        InGameManager.IsPVP() ? FindTarget() : (index == 0 ? FindTarget() : null) ?? m_Hero.GetRandomEnemy(Near);
}
