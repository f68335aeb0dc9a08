namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>The stat that a pet's trait raises.</summary>
public enum TraitStats
{
    ATK,
    HP,
    CritChance,
    CritDmg,
    CD,
    SkillDmg,
}
