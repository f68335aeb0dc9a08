using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Rewards;

/// <summary>A hero's bare portrait on the colour of his grade.</summary>
public sealed class ItemHeroAva : Component
{
    [Child] Image m_HeroAva = null!;
    [Child] Disc m_AvaBg = null!;

    public void LoadAva(HeroModel hero)
    {
        m_HeroAva.Picture = GameUtils.LoadHeroAva(hero);
        m_AvaBg.Color = GameUtils.GetColorOfQuality(hero.m_Rarity);
    }
}
