using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Where a player first meets a boss: the level, its round, and the world that he has reached by then.</summary>
public sealed record BossDebut(BossNameCode Boss, MapFile Level, int Round, int World)
{
    // The gold mine and the clans' isles grow with the player; these worlds stand for one who has lately opened them.
    const int MineWorld = 8, IsleWorld = 20;
    const int Mines = 3, Isles = 4;

    /// <summary>One for each boss that any level names.</summary>
    public static List<BossDebut> All() =>
        [.. Levels().SelectMany(level => Of(level.File, level.World)).DistinctBy(debut => debut.Boss)];

    static IEnumerable<(MapFile? File, int World)> Levels() =>
    [
        .. Enumerable.Range(1, Milestone.LastWorld).Select(world => (GameUtils.LoadMapStory(world), world)),
        .. Enumerable.Range(1, Mines).Select(mine => (GameUtils.LoadMapGoldRush(mine), MineWorld)),
        .. Enumerable.Range(1, Isles).Select(isle => (GameUtils.LoadMapBossSlayer_ClanBattle($"Isle{isle}"), IsleWorld)),
    ];

    static IEnumerable<BossDebut> Of(MapFile? level, int world)
    {
        var room = new RoomModel();
        if (level is null || !room.ParseData(level.Text) || room.m_IsDefense) return [];
        return from round in room.m_ListZoneData.Index()
               where !round.Item.IS_SKIP_BOSS_WAVE
               from subwave in round.Item.m_BossWaveData.m_ListSubwaveData
               from bosses in subwave.m_ListGroupData
               where bosses.m_BossClass != BossNameCode.None
               select new BossDebut(bosses.m_BossClass, level, round.Index, world);
    }
}
