using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Pets;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

// Laying out the map, and a saved run on it.
public partial class SceneStoryMode
{
    MapControllerGenerate Map => m_MissionController.m_MapController;

    public Vector2 GetWorldCenter() => Map.Inside.Center;

    /// <summary>The room between the walls; 0 along an open axis.</summary>
    public Vector2 GetWorldBox() => Map.Inside.Size;

    /// <summary>Any place in that share of the room, around its middle.</summary>
    public Vector2 GetRandomPosInWorld(float scale) =>
        GetWorldCenter() + GetWorldBox() * scale * new Vector2(Dice.Range(-0.5f, 0.5f), Dice.Range(-0.5f, 0.5f));

    protected override void OnLoadMapFinish()
    {
        RunData.Rules.PlayMusic();

        var world = RunData.PlaysStoryWorld && RunData.m_CurWorld > TutorialWorld ? DBHelper.GetWorldByIndex(RunData.m_CurWorld) : null;
        if (world is not null) RunData.SetRoundEnemyScale(world);
        if (world?.data?.trap_config is { } traps) SetTraps(traps);
        else SetTraps(m_CurMission);
        Map.m_CreateTrap = RunData.m_ListTrapTypeChance.Count > 0;
        Assets.PreloadArtOf(RunData.m_ListTrapTypeChance.SelectMany(line => line.rewards).Select(GetTrapPrefab));
        if (RunData.PlaysStoryWorld) Map.LayPieces();
        base.OnLoadMapFinish();
    }

    bool LoadMap()
    {
        if ((RunData.m_TriedLevel ?? RunData.Rules.LoadMap()) is not { } file) return false;
        Assets.Preload("battle", file.Path);
        m_MissionController = MissionStoryModeController.Create(file, m_MapParent);
        if (!m_MissionController.ExtractMapData()) return false;

        m_CurMission = m_MissionController.m_RoomModel.Clone();
        RunData.m_CurMission = m_CurMission.Clone();
        OnLoadMapFinish();
        if (RunData.PlaysStoryWorld && m_CurMission.m_IsDefense) RunData.m_GameplayType = PlayType.Defense;
        if (!LoadHero()) return false;

        m_Hero.IS_ALIVE = true;
        if (RunData.IsDefense) SpawnDefenseTarget();
        m_MissionController.InitRoom();
        return true;
    }

    /// <summary>Without its saved run, which may be what is wrong, the game starts over.</summary>
    void GiveUpLoading()
    {
        Log.Error($"Opening world {RunData.m_CurWorld} of {RunData.m_GameMode}: its map or the hero cannot be loaded");
        RunData.ClearMissionData();
        SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_SPLASH);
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

    /// <summary>Puts back the hero with his perks, and what lay on the ground.</summary>
    void RestoreField()
    {
        RunData.ApplyAllPerks();
        m_Hero.Position = RunData.m_SavedPos;
        foreach (var drop in RunData.m_DropCache) RestoreDrop(drop, drop.savedPos);
        SetTimer(RunData.m_TimePlayed);
    }

    void ContinueRun()
    {
        m_Hero.m_HeroDataCurrent.m_HP = m_Hero.m_HeroData.m_HP * RunData.m_HPRatio;
        m_Hero.UpdateHP(false);
        BattlePets.GatherAround(m_Hero);
        GameTracking.TrackCurrentResume(DBHelper.GetGameData(), ++RunData.m_CountResume);

        // A run that was taken up unasked waits behind the pause screen already.
        if (PopupSettingInGame.IsOpen) ContinueRounds();
        else PopupMissionObjective.getInstance().ShowTextContinue(ContinueRounds);
    }

    void ContinueRounds()
    {
        MISSION_STARTED = true;
        m_MissionController.ContinueLevel(RunData.m_TimePlayed, RunData.m_CurRound);

        // The run may have been left over a level-up's choice.
        RunData.CheckLevelUp();
    }
}
