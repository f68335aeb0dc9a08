/*
 * Reports what happens in a run, from its start to its end, room by room. LogMission puts the
 * run's common entries, taken from the mission and the shared GameDataManager, before the event's
 * own; LogRoom adds the hero's health and then refreshes the property of the perks held. Perks and
 * mode are read at the time of the call, so an event must be logged while the run's data still
 * stands.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Services;

// The events of a run.
public static partial class QLGameLog
{
    const int PerksPerEntry = 30;
    const int PerkEntries = 3;

    static GameDataManager RunData => GameDataManager.getInstance();

    public static void LogRunStart(int worldId) => LogEvent(QLGameLogCode.run_start, ("world", worldId));

    public static void LogRunComplete(RoomModel mission, bool isWin) =>
        LogMission(QLGameLogCode.run_complete, mission, ("win", isWin ? 1 : 0), ("game_mode", RunData.m_GameMode));

    public static void LogRunQuit(RoomModel mission) => LogMission(QLGameLogCode.run_quit, mission);

    public static void LogRoomStart(RoomModel mission, RoomHealth hero)
    {
        LogMission(QLGameLogCode.room_start, mission, ("hp_start", hero.AtStart));
        SetPropertyLastPerks();
    }

    public static void LogRoomClear(RoomModel mission, RoomHealth hero, float time) =>
        LogRoom(QLGameLogCode.room_clear, mission, hero, ("run_time", time));

    public static void LogRoomEnd(RoomModel mission, RoomHealth hero, float time) =>
        LogRoom(QLGameLogCode.room_end, mission, hero, ("run_time", time));

    public static void LogHeroDie(RoomModel mission, RoomHealth hero) => LogRoom(QLGameLogCode.hero_die_, mission, hero);

    public static void LogShowTreasure(RoomModel mission) => LogMission(QLGameLogCode.show_treasure, mission);

    public static void LogSpinTreasure(RoomModel mission) => LogMission(QLGameLogCode.treasure, mission);

    public static void LogChangeBestRoom(int world, int time, string bestRoom) =>
        LogEvent(QLGameLogCode.change_best_room, ("time", time), ("world", world), ("best_room", bestRoom));

    /// <summary>
    /// "l_" marks the last round, "f" a finished zone and "s" one that is not: after the mission's
    /// id, zone 3 gives "_3_s" at first and "_3_l_f" when finished in the last round.
    /// </summary>
    public static void SetZoneStatus(RoomModel mission, int zone, bool isLastRound, bool isFinish) => SetFirebaseUserProperty(
        UserProperty.ZONE_STATUS, $"{mission.GetMissionLogId()}_{zone}_{(isLastRound ? "l_" : "")}{(isFinish ? "f" : "s")}");

    /// <summary>The entries that every event of a run begins with: its world, its difficulty and its perks.</summary>
    public static Dictionary<string, object> GetMissionData(RoomModel mission)
    {
        var data = new Dictionary<string, object> { ["world"] = mission.m_WorldID };
        if (RunData.m_GameMode == GameMode.Event) data["room_diff"] = (int)RunData.m_EventDifficult;
        // The first 30 perks go to perk1, the next 30 to perk2 and the rest to perk3, however
        // many: 100 perks split into 30, 30 and 40. Without perks no such entry is made.
        foreach (var entry in GetListPerksId().Index().GroupBy(perk => Math.Min(perk.Index / PerksPerEntry + 1, PerkEntries)))
            data[$"perk{entry.Key}"] = string.Join(',', entry.Select(perk => perk.Item));
        return data;
    }

    /// <summary>
    /// Sorted, so that the same perks give the same text whatever order they were taken in. Perks
    /// without a track id are left out; a repeated id stays repeated.
    /// </summary>
    public static List<string> GetListPerksId() =>
        [.. RunData.m_ListPerks.Select(perk => perk.m_TrackId ?? "").Where(id => id.Length > 0).Order(StringComparer.InvariantCulture)];

    public static void SetPropertyLastPerks() => SetFirebaseUserProperty(UserProperty.LAST_PERKS, string.Join(',', GetListPerksId()));

    static void LogRoom(string eventName, RoomModel mission, RoomHealth hero, params ReadOnlySpan<(string, object?)> first)
    {
        LogMission(eventName, mission,
            [.. first, ("hp_start", hero.AtStart), ("hp_change", hero.Lost), ("hp_end", hero.AtEnd), ("dmg_receive", hero.DamageReceived)]);
        SetPropertyLastPerks();
    }

    static void LogMission(string eventName, RoomModel mission, params ReadOnlySpan<(string, object?)> more) =>
        LogEvent(eventName, [.. Pairs(GetMissionData(mission)), .. more]);
}
