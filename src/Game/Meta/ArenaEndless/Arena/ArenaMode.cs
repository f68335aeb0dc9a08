/*
 * Fills the arena's card and leads from it to the ranking or to offers of heroes. UpdateUI first
 * puts dashes everywhere, then starts two requests side by side, and each fills its own labels as
 * it is answered. Only when both have brought data is the place noted in ArenaUtils and the badge
 * drawn again. The badge also follows every popup that is hidden while the card is enabled.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The arena's card: the player's place and points, what is left of the season, and the way in.</summary>
public sealed class ArenaMode : EventCard
{
    const string Unknown = "-";

    [Child] TimeLeft m_SeasonTimeLeft = null!;
    [Child] Label m_TxtRanking = null!;
    [Child] Label m_TxtPoints = null!;
    [Child] CountBadge m_Badge = null!;

    public override DailyEventCategory? Category => DailyEventCategory.Arena;

    public override bool IsOffered => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Arena);

    public override void UpdateUI()
    {
        // Stopped before the dashes are written, so that a countdown from an earlier call does not
        // write over them.
        m_SeasonTimeLeft.Stop();
        foreach (var label in new[] { m_SeasonTimeLeft.Label, m_TxtRanking, m_TxtPoints }) label.Text = Unknown;
        ShowBadge();
        LoadStanding().Forget("Asking for the season and the place in the arena");
    }

    public void OnClickEnterArena() => Enter().Forget("Entering the arena");

    /// <summary>Leads to the dearest offer with a hero whom the player lacks, or else to the heroes in the shop.</summary>
    public void OnClickFindMoreHeroes()
    {
        List<string> owned = [.. DBHelper.GetListPlayerHeros().Select(hero => hero.hero_name_code)];
        var offers = ShopOfferUtils.GetHomeMenuOffer().Where(offer => offer.data is { offer_reward_type: "hero" });
        foreach (var offer in offers.OrderByDescending(offer => offer.data.price))
        {
            // Only a box with at least one hero the player lacks gets past this line; one that
            // cannot be opened, or holds no heroes, is skipped like one whose heroes are all
            // owned. With offers at 20, 10 and 5 and only the hero of the first owned, the one at
            // 10 is shown.
            if (GachaManager.OpenGachaBox(offer.box)?.heroes.Keys.All(owned.Contains) != false) continue;

            PopupOffer.getInstance().Show(offer);
            return;
        }
        ShopDoor.EnterFromPopup(ShopCategory.Hero);
    }

    protected override void OnEnable() => PopupManager.Hidden += OnHidePopup;

    protected override void OnDisable() => PopupManager.Hidden -= OnHidePopup;

    // The ranking lay over it, and may have paid.
    void OnHidePopup(Popup _) => ShowBadge();

    void ShowBadge() => m_Badge.SetCalling(ArenaUtils.IsPrizeDue());

    async Task Enter()
    {
        // The card may have gone while the clock was being asked for, so IsLive is checked after
        // the wait.
        if (await ServerClock.IsKnown() && IsLive) PopupArenaRanking.Open();
    }

    async Task LoadStanding()
    {
        var (place, season) = (RunAPIPlayerArena(), RunAPIGetCurrentSeason());
        await Task.WhenAll(place, season);
        // Both tasks are finished by now, so awaiting them again only reads their results. If
        // either is null nothing is noted, but labels already filled stay.
        if (await place is not { } ranking || await season is not { } current) return;

        ArenaUtils.NotePlace(current, ranking);
        ShowBadge();
    }

    async Task<ArenaListRankingData?> RunAPIPlayerArena()
    {
        if (await Ask(() => APIHelper.ArenaGetCurrentRanking(ArenaUtils.CurrentRanking)) is not { data: { } data }) return null;

        ArenaUtils.TakeNote(data);
        // The player's own entry is the first in the list; with an empty or missing list the
        // dashes stay.
        if (data.playerRanking is [var own, ..])
        {
            m_TxtPoints.Text = $"{own.total_point}";
            m_TxtRanking.Text = Markup.Neutral(own.ranking);
        }
        return data;
    }

    async Task<GetArenaSeasonData?> RunAPIGetCurrentSeason()
    {
        if (await Ask(APIHelper.ArenaGetCurrentSeason) is not { data: { } season }) return null;

        m_SeasonTimeLeft.Format = ArenaUtils.SeasonLeft;
        // The season's end is converted to local time before the countdown runs to it.
        m_SeasonTimeLeft.Until(Clock.ToLocal(season.to));
        return season;
    }

    Task<T?> Ask<T>(Func<Task<(bool, int, T?)>> request) where T : BaseResponse =>
        new ServerCall(this) { IsQuiet = true, Retry = Retry.AtOnce }.Send(request);
}
