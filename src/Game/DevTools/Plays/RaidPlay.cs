/*
 * Starts a free boss raid, on the usual raid level with its map type exchanged for the one asked
 * for.
 */
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>One boss raid on a map of choice, by a player who has just won the right to it.</summary>
public sealed class RaidPlay : BattlePlay
{
    /// <summary>
    /// Sorted and without None, so that MAP counts from 1: raid:1 is s_Maps[0].
    /// </summary>
    static readonly MapPartType[] s_Maps = [.. Enum.GetValues<MapPartType>().Where(map => map != MapPartType.None).Order()];

    protected override string Kind => "raid:MAP";
    protected override string Purpose => "a boss raid; 0 draws its map";

    protected override int? UsualReach => 4;

    protected override Task Launch()
    {
        int map = Number(0, s_Maps.Length);
        RunData.Begin(SceneHome.PlanOfRaid(DailyEventRunType.Free) with { TriedLevel = map > 0 ? LevelOn(s_Maps[map - 1]) : null });
        SceneBossRaidMode.Open();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Reads the raid's level, changes its map type and writes it back as text. Null if the level
    /// is missing or cannot be parsed, which leaves TriedLevel as raid:0 does.
    /// </summary>
    static MapFile? LevelOn(MapPartType map)
    {
        var (room, file) = (new RoomModel(), GameUtils.LoadMapBossRaid());
        if (file is null || !room.ParseData(file.Text)) return null;
        room.m_MapType = map;
        return file with { Text = room.ConvertToJSON(justMainData: false) };
    }
}
