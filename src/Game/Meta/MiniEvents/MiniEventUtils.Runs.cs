using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

// Of each event the run before the latest is kept, for a wrong clock may have ended it.
public static partial class MiniEventUtils
{
    /// <summary>Goes on with the run before the latest, if that one is due now and the latest is not.</summary>
    static void TakeBackRun(MiniEventType type)
    {
        var state = DBHelper.State;
        string code = GetMiniEventNameCode(type);
        if (!state.mini_event_earlier.TryGetValue(code, out var earlier) || !IsDueNow(earlier.start, earlier.length)) return;
        if (state.mini_event_time[code] is var (start, length) && IsDueNow(start, length)) return;

        KeepRun(type);
        state.mini_event_time[code] = (earlier.start, earlier.length);
        state.mini_event_data[code] = earlier.record;
        state.mini_event_monopoly_data = earlier.monopoly ?? state.mini_event_monopoly_data;
        state.mini_event_whackamole_data = earlier.whackamole ?? state.mini_event_whackamole_data;
        state.mini_event_bouncewick_data = earlier.bouncewick ?? state.mini_event_bouncewick_data;
        if (earlier.graveyard is { } graveyard) state.GoOnWithGraveyard(graveyard);
        DBHelper.SaveGameData();
    }

    /// <summary>Keeps the latest run, before another takes its place.</summary>
    static void KeepRun(MiniEventType type)
    {
        var state = DBHelper.State;
        string code = GetMiniEventNameCode(type);
        if (!state.mini_event_time.TryGetValue(code, out var window) || GetRecord(type) is not { } record) return;

        state.mini_event_earlier[code] = new EarlierRun
        {
            start = window.Start,
            length = window.Length,
            record = record,
            monopoly = type == MiniEventType.Monopoly ? state.mini_event_monopoly_data : null,
            whackamole = type == MiniEventType.WhackAMole ? state.mini_event_whackamole_data : null,
            bouncewick = type == MiniEventType.BounceWick ? state.mini_event_bouncewick_data : null,
            graveyard = type == MiniEventType.Graveyard ? state.GetGraveyardRun() : null,
        };
    }

    static bool IsDueNow(DateTime start, TimeSpan length) => start <= MyTimeManager.Now && MyTimeManager.Now <= start + length;
}
