using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;

namespace Gildrun.DevTools;

/// <summary>Puts up a festival that runs now, with the stalls that one wants to see.</summary>
public static class FestivalStage
{
    const int Days = 14;

    /// <param name="games">As the table names them, such as "Lottery,Battle".</param>
    /// <param name="day">The festival's day that it is today, from 1.</param>
    public static void Open(string games = "LuckyWheel,Battle", string battle = "Standard", string activity = "spin1", int day = 6)
    {
        if (DBHelper.GetList<DBSeasonEventConfig>() is not [var packaged, ..]) return;

        var row = Json.Clone(packaged);
        var first = MyTimeManager.Now.Date.AddDays(1 - day);
        row.start_date = $"{first:yyyy-MM-dd HH:mm:ss}";
        row.end_date = $"{first.AddDays(Days).AddSeconds(-1):yyyy-MM-dd HH:mm:ss}";
        row.show_date = $"{first.AddDays(-1):yyyy-MM-dd HH:mm:ss}";
        row.hide_date = $"{first.AddDays(Days + 1):yyyy-MM-dd HH:mm:ss}";
        row.event_activity = activity;
        row.data.mini_games = games;
        row.data.battle_mode = battle;
        DBHelper.SaveConfigs([row]);
        SeasonEventUtils.ReloadSeasonEventData();
        DBHelper.CheckDailyLoginSeasonEvent();
    }

    /// <exception cref="UsageException">No festival is on today.</exception>
    public static void Require()
    {
        if (!SeasonEventManager.CheckSeasonEventAvailableWithoutInternet())
            throw new UsageException($"No festival takes place on {MyTimeManager.Now:yyyy-MM-dd}: choose another --date");
    }

    /// <summary>Has the player claimed all days before this one but the third.</summary>
    public static void GiveDays()
    {
        var state = SeasonEventUtils.GetSeasonEventUserData();
        for (int day = 1; day < state.last_day_login; day++)
            if (day != 3) state.ClaimCheckinDaily(day);
        Deeds.Tell(SeasonEventDailyQuestType.PlayMainChapter, 2);
        Deeds.Tell(SeasonEventQuestType.KillEnemy, 6400);
        DBHelper.SaveGameData();
    }

    /// <summary>Gives the player what a few days of the festival leave him with.</summary>
    public static void GiveMoney(int tokens, int coins)
    {
        var state = SeasonEventUtils.GetSeasonEventUserData();
        state.season_event_token = tokens;
        state.season_event_coin = coins;
        DBHelper.SaveGameData();
    }
}
