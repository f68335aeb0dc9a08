using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>A match against another player's heroes.</summary>
public sealed class ArenaRules : ModeRules
{
    public override bool IsResumable => false;

    public override void ScaleHero(HeroModel hero)
    {
        hero.m_Dmg *= Tuning.CF_PVP_ATK_RATIO;
        hero.m_HP *= Tuning.CF_PVP_HP_RATIO;
    }
}
