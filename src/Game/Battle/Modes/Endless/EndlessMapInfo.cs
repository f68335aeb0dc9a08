using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>One of the maps from which the endless floors are drawn: its kind, and its number among those.</summary>
public readonly record struct EndlessMapInfo(MissionType mapMode, int mapIds)
{
    const int Mines = 2, Days = 7, Towers = 4;

    /// <summary>The maps of other modes; the last story world is kept for the story.</summary>
    public static List<EndlessMapInfo> Borrowed() =>
    [
        .. Many(MissionType.StoryMode, DBHelper.GetListWorldStorys().Count - 1),
        .. Many(MissionType.GoldRush, Mines),
        .. Many(MissionType.DailyChallenge, Days),
    ];

    public static List<EndlessMapInfo> Own() => [.. Many(MissionType.Endless, Towers)];

    public MapFile? Load() => mapMode switch
    {
        MissionType.GoldRush => GameUtils.LoadMapGoldRush(mapIds),
        MissionType.DailyChallenge => GameUtils.LoadMapDailyChallenge(mapIds),
        MissionType.Endless => GameUtils.LoadMapEndless(mapIds),
        _ => GameUtils.LoadMapStory(mapIds),
    };

    static IEnumerable<EndlessMapInfo> Many(MissionType kind, int count) =>
        Enumerable.Range(1, Math.Max(0, count)).Select(number => new EndlessMapInfo(kind, number));
}
