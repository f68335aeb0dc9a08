/*
 * Lists the endless mode's popups as samples and brings some of them to a certain page, tab or
 * hero place after opening.
 */
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class EndlessSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupEndlessGuide>(),
        Of<PopupEndlessGuide>(ShowGems) with { Variant = "Gems" },
        Of<PopupEndlessHeroEquip>(PointAtFirstPlace) with { World = 12 },
        Of<PopupEndlessLeaderboard>(popup => popup.Show(Season)) with { World = 12, Seconds = 2 },
        Of<PopupEndlessLeaderboard>(ShowRewards) with { World = 12, Variant = "Rewards" },
    ];

    /// <summary>
    /// Made anew on each read, so the season ends five days from the clock's present time.
    /// </summary>
    static EndlessSeasonInfoData Season => new() { id = 1000, season_number = 1000, end_date = Clock.UtcNow.AddDays(5) };

    static void PointAtFirstPlace(PopupEndlessHeroEquip popup)
    {
        var page = PopupDailyEvent.Open();
        // The popup needs a hero place to point at, so the daily event page is opened first. If
        // that page has no ItemHero, the popup is not shown.
        if (page.Object.GetInChildren<ItemHero>() is { } place) popup.Show(place.Object, () => { });
    }

    static void ShowGems(PopupEndlessGuide popup)
    {
        popup.Show();
        popup.Object.GetInChildren<RulesPage>()?.SetPage(2);
    }

    static void ShowRewards(PopupEndlessLeaderboard popup)
    {
        popup.Show(Season);
        popup.OnClickTabReward();
    }
}
