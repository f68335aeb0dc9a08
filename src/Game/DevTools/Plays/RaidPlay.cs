using Gildrun.Config;

namespace Gildrun.DevTools;

/// <summary>One boss raid on a map of choice, by a player who has just won the right to it.</summary>
public sealed class RaidPlay : BattlePlay
{
    static readonly MapPartType[] s_Maps = [.. Enum.GetValues<MapPartType>().Where(map => map != MapPartType.None).Order()];

    protected override string Kind => "raid:MAP";
    protected override string Purpose => "a boss raid; 0 draws its map";

    protected override int? UsualReach => 4;

    protected override async Task Launch()
    {
        if (Number(0, s_Maps.Length) is > 0 and var map) RunData.m_TriedLevel = LevelOn(s_Maps[map - 1]);
        var home = await OpenHome();
        home.DoStartBossRaid();
    }

    static MapFile? LevelOn(MapPartType map)
    {
        var (room, file) = (new RoomModel(), GameUtils.LoadMapBossRaid());
        if (file is null || !room.ParseData(file.Text)) return null;
        room.m_MapType = map;
        return file with { Text = room.ConvertToJSON(justMainData: false) };
    }
}
