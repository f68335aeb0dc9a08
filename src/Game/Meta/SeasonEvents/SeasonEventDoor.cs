using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The festival's door stands from before its start until after its end, and then settles what the player has left there.</summary>
static class SeasonEventDoor
{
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
        if (DBHelper.State.season_event_data is { earlier: null } or { has_settled_earlier: true }) return false;

        var end = OfflineLogic.SettleEarlierFestivals();
        if (end.success <= 0 || FateOf(end) is not [_, ..] fate) return false;

        Tell(fate, Texts.Of("SeasonEvent/left_of_last"), end);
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
        ? Enum.GetValues<PopupSeasonEventSpin.EventTab>().Any(PopupSeasonEventSpin.Calls)
        : OfflineLogic.OwesFestival;

    static void OnclickSeasonEventBtn()
    {
        if (IsOn()) PopupSeasonEventSpin.Open();
        else if (Event is { } season) TellOfOtherTimes(season);
    }

    static void TellOfOtherTimes(SeasonEventConfigModel season)
    {
        bool isOver = MyTimeManager.Now > season._EndDate;
        var start = isOver ? season._NextStart : season._StartDate;
        string news = isOver ? "event_over" : "event_coming_soon";
        var end = isOver ? OfflineLogic.SettleFestival() : null;
        Tell([Words(isOver && season._NextStart is not null ? "next" : "msg"), .. FateOf(end)], Words("title"), end);
        QLGameLog.LogEvent(
            QLGameLogCode.season_event_click_home, ("event_code", season._EventCode), ("status", isOver ? "End" : "ComingSoon"));

        string Words(string part) => Texts.Of(
            $"SeasonEvent/{news}_{part}", SeasonEventUtils.GetWords("season_event_spin_title"), $"{start:dd/MM/yyyy}", $"{start:HH:mm}");
    }

    static void LogOffline()
    {
        if (!MyUtils.CheckInternet()) QLGameLog.LogEvent("click_btn_season_event", ("status", "NoInternet"));
    }

    static void LogOffer() =>
        QLGameLog.LogEvent(QLGameLogCode.season_event_click_offer, ("event_code", Event?._EventCode), ("status", "Available"));

    /// <summary>What became of what the player had left at a closed festival.</summary>
    static List<string> FateOf(FestivalEndResponse? end)
    {
        List<string> fate = [];
        if (end is null) return fate;

        var prizes = new[] { ("left_chest", end.chests), ("left_line", end.lines), ("left_days", end.days) }
            .Where(prize => prize.Item2 > 0).Select(prize => Texts.Of($"SeasonEvent/{prize.Item1}", prize.Item2)).ToList();
        if (prizes.Count > 0) fate.Add(Texts.Of("SeasonEvent/left_prizes", string.Join(", ", prizes)));
        if (end.gold_for_tokens > 0)
            fate.Add(Texts.Of("SeasonEvent/left_tokens", end.tokens, string.Create(LanguageUtils.Numbers, $"{end.gold_for_tokens:N0}")));
        if (end.had_coins) fate.Add(Texts.Of("SeasonEvent/left_coins"));
        return fate;
    }

    /// <summary>Tells it, and then shows the prizes. Gold for tokens alone needs no page.</summary>
    static void Tell(List<string> news, string title, FestivalEndResponse? end)
    {
        if (end is not null) Claiming.Accept(end);
        string words = string.Join("\n\n", news);
        if (end is { chests: > 0 } or { lines: > 0 } or { days: > 0 }) new RewardShower(end.data).ShowAfter(words, title);
        else PopupMessage.Show(words, title);
    }
}
