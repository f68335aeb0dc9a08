using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Heroes;

/// <summary>So many shards of a hero: his face on the colour of his grade.</summary>
public sealed class HeroShard : Component
{
    [Child] Image m_ImgRarity = null!;
    [Child] Image m_ImgAvatar = null!;
    [Child] Label m_TxtCount = null!;

    public void SetHero(string heroNameCode, int count, bool hideCount)
    {
        if (DBHelper.GetHeroByNameCode(heroNameCode) is not { } hero) return;

        m_ImgAvatar.Picture = GameUtils.LoadHeroAva(hero);
        m_ImgRarity.Color = GameUtils.GetColorOfQuality(hero.m_Rarity);
        m_TxtCount.SetNumber(count);
        m_TxtCount.SetActive(!hideCount);
    }
}
