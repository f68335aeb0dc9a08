using Gildrun.Core;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Startup;

namespace Gildrun.Meta.Home;

/// <summary>
/// Posts <see cref="GameEvent.EVENT_NEW_DAY"/> whenever the game's calendar shows another date, an earlier one too, and asks the server
/// for that day's tables. A game that stays open gets the stamina and ads of each new day as one that is started.
/// </summary>
public sealed class NewDayWatch : Component
{
    const float LookEvery = 0.5f, AskEvery = 30;

    // The start of the game has asked for its own day; a battle can end on the next.
    static DateTime? s_DayOfTables;
    static float s_NextAsk;

    /// <summary>For a start that has not got its day's tables.</summary>
    public static void MissTables() => s_DayOfTables = DateTime.MinValue;

    protected override void OnEnable()
    {
        Run(IWatch());
        Run(IRenew());
    }

    // By UTC, as at the start.
    static IEnumerator<Wait> IRenew()
    {
        string day = "";
        while (true)
        {
            string now = MyUtils.GetTimeFrameNow(24);
            if (now != day) Log.Guard("Beginning the day", StartupCheck.CheckNewDay);
            day = now;
            yield return Wait.RealSeconds(LookEvery);
        }
    }

    static IEnumerator<Wait> IWatch()
    {
        var today = MyTimeManager.Now.Date;
        s_DayOfTables ??= today;
        while (true)
        {
            if (s_DayOfTables != today && Clock.RealTime >= s_NextAsk) AskForTablesOf(today);
            yield return Wait.RealSeconds(LookEvery);
            if (MyTimeManager.Now.Date == today) continue;

            today = MyTimeManager.Now.Date;
            s_NextAsk = 0;
            Messages.Post(GameEvent.EVENT_NEW_DAY);
        }
    }

    // Until they have come, it is asked again and again.
    static void AskForTablesOf(DateTime today)
    {
        s_NextAsk = Clock.RealTime + AskEvery;
        APIHelper.CheckUpdateGameConfig(ok =>
        {
            if (!ok) return;

            s_DayOfTables = today;
            SeasonEventUtils.ReloadSeasonEventData();
            SceneHome.instance?.CheckGameFeaturesStatus();
        });
    }

    [OnReset]
    static void Reset() => (s_DayOfTables, s_NextAsk) = (null, 0);
}
