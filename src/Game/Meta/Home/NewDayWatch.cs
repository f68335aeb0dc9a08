using Gildrun.Core;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;

namespace Gildrun.Meta.Home;

/// <summary>
/// Posts <see cref="GameEvent.EVENT_NEW_DAY"/> whenever the game's calendar shows another date, an earlier one too, and asks the server
/// for that day's tables.
/// </summary>
public sealed class NewDayWatch : Component
{
    const float LookEvery = 0.5f;

    // The start of the game has asked for its own day; a battle can end on the next.
    static DateTime? s_DayOfTables;

    protected override void OnEnable() => Run(IWatch());

    static IEnumerator<Wait> IWatch()
    {
        var today = MyTimeManager.Now.Date;
        KeepTablesUpTo(today);
        while (true)
        {
            yield return Wait.RealSeconds(LookEvery);
            if (MyTimeManager.Now.Date == today) continue;

            today = MyTimeManager.Now.Date;
            Messages.Post(GameEvent.EVENT_NEW_DAY);
            KeepTablesUpTo(today);
        }
    }

    static void KeepTablesUpTo(DateTime today)
    {
        bool isNewDay = s_DayOfTables is { } known && known != today;
        s_DayOfTables = today;
        if (!isNewDay) return;

        APIHelper.CheckUpdateGameConfig(ok =>
        {
            if (!ok) return;

            SeasonEventUtils.ReloadSeasonEventData();
            SceneHome.instance?.CheckGameFeaturesStatus();
        });
    }

    [OnReset]
    static void Reset() => s_DayOfTables = null;
}
