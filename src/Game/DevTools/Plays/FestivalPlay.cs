using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The festival's game of the day, entered by its door and played by its buttons until so many tokens are gone.</summary>
public sealed class FestivalPlay : PlaySwitch
{
    const float LongestWay = 30, LongestPlay = 30 * 60;
    const int MostTokens = 100_000;

    protected override string Kind => "festival:TOKENS";

    protected override int? UsualReach => 8;

    static SeasonEventData State => SeasonEventUtils.GetSeasonEventUserData();

    protected override async Task<bool> Play(LastLine line)
    {
        int tokens = Number(0, MostTokens);
        SceneHome.Open(nameof(FestivalPlay));
        await Later.Until(() => SceneHome.instance is not null).Within(LongestWay);
        FestivalStage.GiveMoney(tokens, State.season_event_coin);
        GameFeaturesUtils.GoToFeature(GameFeature.SeasonEvent);
        await Later.Until(() => PopupSeasonEventSpin.IsOpen).Within(LongestWay);
        if (!PopupSeasonEventSpin.IsOpen) throw new InvalidOperationException("No festival runs on this day");

        int spins = State.today_spin;
        float next = 0;
        await Later.Until(() =>
        {
            ShootIfDue("festival");
            if (Arguments.Has("bot") && Clock.RealTime >= next) next = Act();
            return IsOver || Clock.RealTime > LongestPlay;
        });
        Report(line, State.today_spin - spins);
        return IsOver;
    }

    static bool IsOver => !PopupSeasonEventSpin.IsOpen
        || (PopupManager.Top is PopupSeasonEventSpin { IsSeasonEventMiniGamePlaying: false } && (State.season_event_token == 0 || IsAtDaysEnd));

    static bool IsAtDaysEnd => State.today_spin >= DBHelper.GetConfigInt("se_max_daily_spin", 100);

    /// <summary>Plays, or sees a prize through; answers when to look again.</summary>
    static float Act()
    {
        const float Calm = 0.5f;
        if (PopupManager.Top is not PopupSeasonEventSpin hub) Controls.Tap(Key.Escape);
        else if (!hub.IsSeasonEventMiniGamePlaying && ButtonOf(hub) is { } play) Controls.Click(play);
        return Clock.RealTime + Calm;
    }

    // A round of tickets is claimed before the next is dealt.
    static Button? ButtonOf(PopupSeasonEventSpin hub) => hub.Object.GetAllInChildren<Button>()
        .Find(button => button is { IsLive: true, Object.Name: "btnClaimAll" or "btnPlay" });

    static void Report(LastLine line, int plays)
    {
        var season = SeasonEventUtils.GetSeasonEventConfigModel();
        line["festival"] = season?._EventName ?? "";
        line["number"] = season?._EventNumber ?? 0;
        line["day"] = DBHelper.GetCurrentSeasonEventDay();
        line["game"] = $"{PopupSeasonEventSpin.MainGame}";
        line["battle_mode"] = season?._BattleMode ?? "";
        line["plays"] = plays;
        line["tokens_left"] = State.season_event_token;
        line["chests"] = State.total_spin_time / Rules.OfflineLogic.FestivalChestGoal;
    }
}
