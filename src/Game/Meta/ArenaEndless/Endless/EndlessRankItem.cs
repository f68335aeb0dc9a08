using Gildrun.Config;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A row of the tower's ranking: who fought in the best run, and with what weapon.</summary>
public sealed class EndlessRankItem : RankCell
{
    const int MAX_HERO_USABLE = 4;

    [Child] Image m_EquipmentSlotItem = null!;
    [Child] Image[] m_HeroUsed = [];

    public override void Show(RankEntry entry, Picture? scoreIcon)
    {
        base.Show(entry, scoreIcon);
        var run = entry.Rank > 0 ? entry.Source as EndlessUserRanking : null;
        string? weapon = run?.weapon?.name_code;
        m_EquipmentSlotItem.Picture = string.IsNullOrEmpty(weapon) ? null : GameUtils.LoadWeaponImage(weapon);

        var party = run?.team_formation.Take(MAX_HERO_USABLE).ToList() ?? [];
        for (int place = 0; place < m_HeroUsed.Length; place++)
            m_HeroUsed[place].Picture = party.ElementAtOrDefault(place) is { } hero ? GameUtils.LoadHeroAva(hero.name_code) : null;
    }
}
