using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A row of the tower's ranking: who fought in the best run, and with what weapon.</summary>
public sealed class EndlessRankItem : RankCell
{
    const int MAX_HERO_USABLE = 4;

    [Child] Image m_EquipmentSlotItem = null!;
    [Child] Image m_WeaponFrame = null!;
    [Child] Label m_WeaponLevel = null!;
    [Child] Image[] m_HeroUsed = [];
    [Child] Label[] m_HeroLevel = [];
    [Child] Rating[] m_HeroStars = [];

    public override void Show(RankEntry entry, Picture? scoreIcon)
    {
        base.Show(entry, scoreIcon);
        var run = entry.Rank > 0 ? entry.Source as EndlessUserRanking : null;
        ShowWeapon(run?.weapon is { name_code.Length: > 0 } weapon ? weapon : null);
        var party = run?.team_formation.Take(MAX_HERO_USABLE).ToList() ?? [];
        for (int place = 0; place < m_HeroUsed.Length; place++) ShowHero(place, party.ElementAtOrDefault(place));
    }

    void ShowWeapon(EndlessWeaponInfo? weapon)
    {
        m_EquipmentSlotItem.Picture = weapon is null ? null : GameUtils.LoadWeaponSprite(
            new WeaponModel { m_NameCode = weapon.name_code, m_Rarity = (ItemRarity)weapon.rarity }, requireDefault: true);
        m_WeaponFrame.Picture = weapon is null ? null : RewardLook.GetBgRaritySprite((ItemRarity)weapon.rarity);
        m_WeaponLevel.Text = weapon is null ? "" : $"{weapon.level}";
    }

    void ShowHero(int place, EndlessHeroInfo? hero)
    {
        m_HeroUsed[place].Picture = hero is null ? null : GameUtils.LoadHeroAva(hero.name_code);
        m_HeroLevel[place].Text = hero is null ? "" : $"{hero.level}";
        m_HeroStars[place].Object.SetActive(hero is not null);
        m_HeroStars[place].Value = hero?.evolve ?? 0;
    }
}
