using Gildrun.Data;

namespace Gildrun.Config;

// Where the levels lie. A missing one is answered with null.
public static partial class GameUtils
{
    const string Levels = "LevelDesign/Level/";
    const string SeasonLevels = Levels + "Event/EventSpin/";

    public static MapFile? LoadMapStory(int worldID) => LoadMap($"{Levels}StoryMode/Map{worldID}");

    public static MapFile? LoadMapGoldRush(int worldID) => LoadMap($"{Levels}Event/GoldRush/GoldRush_{worldID}");

    public static MapFile? LoadMapDungeon(int worldID) => LoadMap($"{Levels}Event/Dungeon/Map{worldID}");

    public static MapFile? LoadMapDailyChallenge(int worldID) => LoadMap($"{Levels}Event/DailyChallenge/Map{worldID}_DC");

    public static MapFile? LoadMapEndless(int worldID) => LoadMap($"{Levels}Event/Endless/Endless{worldID}");

    public static MapFile? LoadMapBossSlayer_ClanBattle(string mapName) => LoadMap($"{Levels}ClanBattle/BossSlayer/{mapName}");

    public static MapFile? LoadMapBossRaid() => LoadMap($"{Levels}Event/BossRaid/MapBossRaid");

    public static MapFile? LoadMapBossArena() => LoadMap($"{Levels}Event/Arena/MapArena");

    /// <summary>A season event's map for a way of playing, else its plain map of that number.</summary>
    public static MapFile? LoadMapEventSpin(string? event_name, int worldID, PlayType playType)
    {
        if (string.IsNullOrEmpty(event_name)) return null;
        return Assets.Find<MapFile>($"{SeasonLevels}{event_name}_{playType}/Map{worldID}")
            ?? LoadMap($"{SeasonLevels}{event_name}/Map{worldID}");
    }

    /// <summary>All of a season event's defence maps, if those are asked for and it has any; else all its plain ones.</summary>
    public static MapFile[]? LoadMapsEventSpin(string? event_name, PlayType playType)
    {
        if (string.IsNullOrEmpty(event_name)) return null;

        var maps = playType == PlayType.Defense ? Assets.LoadFolder<MapFile>($"{SeasonLevels}{event_name}_Defense") : [];
        return maps.Length > 0 ? maps : Assets.LoadFolder<MapFile>(SeasonLevels + event_name);
    }

    static MapFile? LoadMap(string path)
    {
        var map = Assets.Find<MapFile>(path);
        if (map is null) Log.Warning("Map not found in Resources: " + path);
        return map;
    }
}
