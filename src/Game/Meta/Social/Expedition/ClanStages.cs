using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Social;

/// <summary>Draws the five stages of a player's expedition: a map and its bosses for each.</summary>
static class ClanStages
{
    public const int Count = 5;

    const int BossesOfAStage = 5;

    // Open grounds, on which a fenced crowd of bosses has room.
    static readonly MapPartType[] mapPartPool =
    [
        MapPartType.Suburban, MapPartType.Forest, MapPartType.Volcano, MapPartType.BarrenDesert,
        MapPartType.Beach, MapPartType.CoralReef, MapPartType.SnowVillage, MapPartType.Jungle,
    ];

    public static void GenerateBattleMapMode()
    {
        List<MapPartType> left = [.. mapPartPool];
        var bosses = KnownBosses();
        OfflineLogic.KeepClanStages([.. Enumerable.Range(0, Count).Select(_ => Draw(left, bosses))]);
    }

    /// <summary>The stage that a player is at; null before they have been drawn.</summary>
    public static ClanNormalBattleMapData? At(int stage) =>
        DBHelper.State.clan_data?.normal_battle_map_data is { Count: > 0 and var drawn } stages ? stages[Math.Clamp(stage, 1, drawn) - 1] : null;

    // The dragons have isles of their own. Asking for a template neither loads its art nor makes any boss.
    static List<BossNameCode> KnownBosses() =>
        [.. Enum.GetValues<BossNameCode>().Where(boss => boss is > BossNameCode.None and < BossNameCode.great_fire_dragon_boss_slayer
            && GameUtils.LoadPrefabBoss(boss) is not null)];

    static ClanNormalBattleMapData Draw(List<MapPartType> left, List<BossNameCode> bosses)
    {
        if (left.Count == 0) left.AddRange(mapPartPool);
        var map = Dice.Pick(left);
        left.Remove(map);
        return new ClanNormalBattleMapData
        {
            m_CacheNormalBattleMap = (int)map,
            m_CacheNormalBattleList = string.Join(",", Enumerable.Range(0, BossesOfAStage).Select(_ => Dice.Pick(bosses))),
        };
    }
}
