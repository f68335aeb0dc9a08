using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;

namespace Gildrun.Battle.Modes;

// Which map a floor is played on.
public sealed partial class MissionEndlessController
{
    const int MostPicks = 20;

    /// <summary>Up to here a map's first round is played, which is its gentlest.</summary>
    const int LastGentleRound = 5;

    List<EndlessMapInfo> m_MapPool = [], m_MapPoolEndless = [];

    /// <summary>Draws a map and lays it. One that cannot be played is left for another; false when none can.</summary>
    public bool PickRandom()
    {
        for (int pick = 0; pick < MostPicks; pick++)
        {
            if (DrawMap() is { } map && Lay(map, zone: null)) return true;
        }
        return false;
    }

    /// <summary>Lays the map of the saved run.</summary>
    public bool PickSpecific() =>
        Lay(new EndlessMapInfo(RunData.m_EndlessMapMissionType, RunData.m_CurWorld), RunData.m_ChosenRoundNumEndless);

    EndlessMapInfo? DrawMap()
    {
        if (m_MapPool.Count == 0) LoadMapCache();
        bool isOwn = Dice.Range(1, 101) <= GameConfigManager.getInstance().CF_PICK_MAP_ENDLESS_RATE;
        var pool = m_MapPool.Count == 0 || isOwn && m_MapPoolEndless.Count > 0 ? m_MapPoolEndless : m_MapPool;
        return pool.Count > 0 ? Dice.Pick(pool) : null;
    }

    void LoadMapCache()
    {
        m_MapPool = EndlessMapInfo.Borrowed();
        m_MapPoolEndless = EndlessMapInfo.Own();
    }

    /// <summary>Puts a map and one of its rounds in the place of the last ones, which stay if it cannot be played.</summary>
    bool Lay(EndlessMapInfo info, int? zone)
    {
        var room = new RoomModel();
        if (info.Load() is not { } file || !room.ParseData(file.Text) || room.m_ListZoneData.Count == 0) return false;
        if (MapControllerGenerate.Create(room.m_MapType, Object, room.m_CourtHeight) is not { } map) return false;

        Assets.Preload("battle", file.Path);
        if (m_ListRoundEnemy.Count > 0) RemoveFloor();
        m_MapController = map;
        m_RoomModel = room;
        RunData.m_EndlessMapMissionType = info.mapMode;
        RunData.m_CurWorld = info.mapIds;
        RunData.m_ChosenRoundNumEndless = zone is { } saved
            ? Math.Clamp(saved, 0, room.m_ListZoneData.Count - 1)
            : currentRound <= LastGentleRound ? 0 : Dice.Range(0, room.m_ListZoneData.Count);
        GenerateRound(room.m_ListZoneData[RunData.m_ChosenRoundNumEndless]);
        return true;
    }

    void RemoveFloor()
    {
        m_MapController.TakeAway();
        Floor.Object.Destroy();
        m_ListRoundEnemy.Clear();
    }

    void GenerateRound(EnemyZoneModel zone)
    {
        var round = new SceneObject("Round", Object).Add<EnemyRoundController>();
        round.GenEnemiesByWaves(zone, m_MapController);
        round.m_OnFinish = OnRoundFinish;
        m_ListRoundEnemy.Add(round);
        RunData.SetExpDropRate(zone.m_EXPDropChance);
    }
}
