using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The festival's door stands from before its start until after its end, and then buys the unspent tokens back.</summary>
static class SeasonEventDoor
{
    const int GoldForToken = 1000;

    public static HomeDoor Row => new(GameFeature.SeasonEvent, DoorPlace.Right, "_BtnSeasonEvent")
    {
        Look = "Prefabs/UI/SeasonEvent/ButtonSeasonEvent",
        Face = () => SeasonEventArt.Token,
        Open = OnclickSeasonEventBtn,
        NeedsClock = true,
        Runs = SeasonEventManager.CanShowSeasonEventButton,
        TimeLeft = TimeLeft,
        Upkeep = CountLogin,
        Badge = HomeDoor.When(Calls),
        Pressed = LogOffline,
    };

    public static HomeDoor Offer => new(GameFeature.SeasonEvent, DoorPlace.Offer, "btnSeasonEventOffer")
    {
        Cell = 7,
        Icon = "Images/Home/btnSeasonEventOffer",
        Caption = "Home/door_eventoffer",
        Open = PopupSeasonEventOffer.ShowSeasonEventOffer,
        NeedsClock = true,
        Runs = () => IsOn() && SeasonEventManager.CheckSeasonOfferAvailable(),
        TimeLeft = DBHelper.GetSeasonEventTimeRemainInSeconds,
        Pressed = LogOffer,
    };

    /// <summary>Goes through the festival's door, and on to the tab of the battles if there are any.</summary>
    public static void ToSeasonEventBattle() => (Row with
    {
        Open = () =>
        {
            OnclickSeasonEventBtn();
            if (IsOn()) PopupSeasonEventSpin.getInstance().ShowTab(PopupSeasonEventSpin.EventTab.Battle);
        },
    }).Enter();

    /// <summary>
    /// Whether the player has come back too late for the closed festival's door, and had something left. It is settled as there, and told.
    /// </summary>
    public static bool TellOfLeftovers()
    {
        var data = DBHelper.State.season_event_data;
        var (tokens, coins) = (data.left_token, data.left_coin);
        if (tokens <= 0 && coins <= 0) return false;

        Refund(tokens, () => data.left_token = data.left_coin = 0);
        PopupMessage.Show(string.Join("\n\n", FateOf(tokens, coins)), Texts.Of("SeasonEvent/left_of_last"));
        return true;
    }

    static SeasonEventConfigModel? Event => SeasonEventUtils.GetSeasonEventConfigModel();

    static bool IsOn() => SeasonEventManager.CheckSeasonEventAvailableWithoutInternet();

    // Before and after the festival the door stands too, without a time.
    static double TimeLeft() => IsOn() ? DBHelper.GetSeasonEventTimeRemainInSeconds() : double.PositiveInfinity;

    static void CountLogin()
    {
        if (IsOn()) DBHelper.CheckDailyLoginSeasonEvent();
    }

    static bool Calls() => IsOn()
        ? DBHelper.HasSeasonEventSpinToken() || DBHelper.HasUnclaimedSeasonEventDailyQuest() || DBHelper.IsHasUnclaimEventCheckin()
            || SeasonEventManager.ShouldShowNotiBattle()
        : DBHelper.GetUserEventToken() > 0;

    static void OnclickSeasonEventBtn()
    {
        if (IsOn()) PopupSeasonEventSpin.Open();
        else if (Event is { } season) TellOfOtherTimes(season);
    }

    static void TellOfOtherTimes(SeasonEventConfigModel season)
    {
        bool isOver = MyTimeManager.Now > season._EndDate;
        string news = isOver ? "event_over" : "event_coming_soon";
        PopupMessage.Show(string.Join("\n\n", [Words("msg"), .. isOver ? Settle() : []]), Words("title"));
        QLGameLog.LogEvent(
            QLGameLogCode.season_event_click_home, ("event_code", season._EventCode), ("status", isOver ? "End" : "ComingSoon"));

        string Words(string part) =>
            Texts.Of($"SeasonEvent/{news}_{part}", SeasonEventUtils.GetWords("season_event_spin_title"), $"{season._StartDate:dd/MM/yyyy HH:mm}");
    }

    static void LogOffline()
    {
        if (!MyUtils.CheckInternet()) QLGameLog.LogEvent("click_btn_season_event", ("status", "NoInternet"));
    }

    static void LogOffer() =>
        QLGameLog.LogEvent(QLGameLogCode.season_event_click_offer, ("event_code", Event?._EventCode), ("status", "Available"));

    /// <summary>Buys the tokens of the closed festival back, and answers what to tell of them and of the coins: once.</summary>
    static List<string> Settle()
    {
        var data = DBHelper.GetSeasonEventData();
        var fate = FateOf(data.season_event_token, data.claimed_refund > 0 ? 0 : data.season_event_coin);
        Refund(data.season_event_token, () =>
        {
            data.season_event_token = data.easy_defense_win_count = data.normal_defense_win_count = data.hard_defense_play_count = 0;
            data.easy_3_stars = data.normal_3_stars = data.hard_3_stars = 0;
            data.claimed_refund = 1;
        });
        return fate;
    }

    static List<string> FateOf(int tokens, int coins)
    {
        List<string> fate = [];
        if (tokens > 0) fate.Add(Texts.Of("SeasonEvent/left_tokens", string.Create(LanguageUtils.Numbers, $"{GoldFor(tokens):N0}")));
        if (coins > 0) fate.Add(Texts.Of("SeasonEvent/left_coins"));
        return fate;
    }

    static int GoldFor(int tokens) => int.CreateSaturating((long)tokens * GoldForToken);

    static void Refund(int tokens, Action mark) => Claiming.Accept(
        OfflineLogic.Grant(new OfferData { gold = GoldFor(tokens) }, "refund_season_event_end", markClaimed: _ => mark()));
}
