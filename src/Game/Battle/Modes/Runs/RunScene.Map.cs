using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

// Laying out the map, and a saved run on it.
public abstract partial class RunScene
{
    protected MapControllerGenerate Map => m_MissionController.m_MapController;

    public Vector2 GetWorldCenter() => Map.Inside.Center;

    /// <summary>The room between the walls; 0 along an open axis.</summary>
    public Vector2 GetWorldBox() => Map.Inside.Size;

    /// <summary>Any place in that share of the room, around its middle.</summary>
    public Vector2 GetRandomPosInWorld(float scale) =>
        GetWorldCenter() + GetWorldBox() * scale * new Vector2(Dice.Range(-0.5f, 0.5f), Dice.Range(-0.5f, 0.5f));

    protected override void OnLoadMapFinish()
    {
        RunData.Rules.PlayMusic();
        base.OnLoadMapFinish();
    }

    /// <summary>Brings map and hero. False when the game lacks one of them.</summary>
    protected virtual bool LoadMap()
    {
        if ((RunData.m_TriedLevel ?? RunData.Rules.LoadMap()) is not { } file) return false;
        Assets.Preload("battle", file.Path);
        m_MissionController = CreateMission(file);
        if (!m_MissionController.ExtractMapData()) return false;

        m_CurMission = m_MissionController.m_RoomModel.Clone();
        RunData.m_CurMission = m_CurMission.Clone();
        OnLoadMapFinish();
        if (!LoadHero()) return false;

        m_Hero.IS_ALIVE = true;
        OnHeroLoaded();
        m_MissionController.InitRoom();
        return true;
    }

    protected virtual MissionStoryModeController CreateMission(MapFile level) => MissionStoryModeController.Create(level, m_MapParent);

    protected virtual void OnHeroLoaded() { }

    /// <summary>Puts on the field what a new run begins with.</summary>
    protected virtual void LayOutField() => InitStartEXP();

    /// <summary>Puts back the hero with his perks, and what lay on the ground.</summary>
    protected virtual void RestoreField()
    {
        RunData.ApplyAllPerks();
        m_Hero.Position = RunData.m_SavedPos;
        foreach (var drop in RunData.m_DropCache) RestoreDrop(drop, drop.savedPos);
        SetTimer(RunData.m_TimePlayed);
    }

    /// <summary>The traps of the world whose ground this is, or else those of the level.</summary>
    protected void SetTraps()
    {
        if (RunData.WorldOfGround?.data?.trap_config is { } traps) SetTraps(traps);
        else SetTraps(m_CurMission);
        Map.m_CreateTrap = RunData.m_ListTrapTypeChance.Count > 0;
        Assets.PreloadArtOf(RunData.m_ListTrapTypeChance.SelectMany(line => line.rewards).Select(GetTrapPrefab));
    }

    void SetTraps(TrapSpawnConfig traps)
    {
        RunData.SetupTrapChance(traps.trap_rate);
        Map.m_TrapSpawnInterval = traps.trap_spawn_interval;
        Map.m_TrapsPerSpawn = traps.traps_per_spawn;
        Map.m_TrapSpawnDistanceMinScale = traps.trap_spawn_distance_min;
        Map.m_TrapSpawnDistanceMaxScale = traps.trap_spawn_distance_max;
    }

    void SetTraps(RoomModel room)
    {
        RunData.SetupTrapChance(room.m_TrapConfig);
        Map.m_TrapSpawnInterval = room.m_TrapSpawnInterval;
        Map.m_TrapsPerSpawn = room.m_TrapsPerSpawn;
        Map.m_TrapSpawnDistanceMinScale = room.m_TrapSpawnDistanceMinScale;
        Map.m_TrapSpawnDistanceMaxScale = room.m_TrapSpawnDistanceMaxScale;
    }

    /// <summary>Without its saved run, which may be what is wrong, the game starts over.</summary>
    protected virtual void GiveUpLoading()
    {
        Log.Error($"Opening world {RunData.m_CurWorld} of {RunData.m_GameMode}: its map or the hero cannot be loaded");
        if (!playContinue) RunData.Rules.GiveBack();
        RunData.ClearMissionData();
        SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_SPLASH);
    }
}
