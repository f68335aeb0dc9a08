using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Offers double tokens in all battles of this festival.</summary>
public sealed class PopupBuyX2SeasonEventToken : PassPopup<PopupBuyX2SeasonEventToken>
{
    protected override string ItemName => "X2SeasonEventToken";
    protected override string EventName => "season_event_buy_x2_token";
    protected override bool IsOwned => SeasonEventUtils.IsBoughtX2SeasonEventToken();

    /// <summary>Opens whenever the festival's battles have come to a step, and answers whether the player could still buy it.</summary>
    public static bool CheckShouldShow(Action<bool>? onBuySuccess)
    {
        if (SeasonEventUtils.IsBoughtX2SeasonEventToken()) return false;

        int battles = SeasonEventUtils.GetSeasonEventUserData().total_play_battle;
        if (battles > 0 && IsDue(battles, "step_show_x2_season_event_token", 3))
            HomeTrigger.OfferForMoney(() => getInstance().Show($"{battles}", onBuySuccess));
        return true;
    }

    protected override void Grant(DBGameData gameData) => SeasonEventUtils.GetSeasonEventUserData().buy_x2_token_battle = 1;

    protected override string NameOf(string moment) => moment == "show" ? moment : moment["buy_".Length..];
}
