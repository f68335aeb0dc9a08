using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

/// <summary>The state of the current run. What it was launched with comes from its <see cref="RunPlan"/>.</summary>
public sealed partial class GameDataManager : SingletonObject<GameDataManager>
{
    public PlayType m_GameplayType;

    /// <summary>The world being played; a run in world 0 is not saved.</summary>
    public int m_CurWorld;

    public int m_BestWorld;
    public int m_CurRound;
    public RoomModel m_CurMission = new();
    public HeroModel? m_CurHero;
    public string m_Hero_UID = "";
    public string m_RunID = "";
    public bool isFromTut;

    /// <summary>The player has had fewer than two story runs.</summary>
    public bool m_IsFirstTimePlay;

    public float m_WorldScale = 1, m_GoldScale = 1, m_PerkScale = 1;

    /// <summary>What the mode decides for itself.</summary>
    public ModeRules Rules => IsDungeon ? ModeRules.Dungeon : IsEventStory ? ModeRules.EventWorld : ModeRules.Of(m_GameMode);

    public List<AlchemyStoneModel> ListEquippedAlchemyStone { get; private set; } = [];

    /// <summary>Short fights in which every perk comes at its full strength.</summary>
    public bool HasFullPerks => m_GameplayType == PlayType.BossSlayer || Rules.HasFullPerks;

    /// <summary>A level that a tool has the story scene play in place of the mode's own.</summary>
    public MapFile? m_TriedLevel { get; set; }

    public bool PlaysStoryWorld => Rules.PlaysStoryWorld;

    /// <summary>The story world whose ground is played on, also by a floor of the endless tower.</summary>
    public DBWorldConfig? WorldOfGround =>
        PlaysStoryWorld || IsEndless && m_EndlessMapMissionType == MissionType.StoryMode ? DBHelper.GetWorldByIndex(m_CurWorld) : null;

    protected override void OnInit() => LoadHeroData();

    /// <summary>Has that one of the player's heroes fight from now on, whose power counts at once.</summary>
    public void ChooseHero(string uid, bool tells = true)
    {
        GamePlayerPrefs.SaveCurHeroID(uid);
        LoadHeroData(calcPower: true, doNotiPower: tells);
    }

    /// <summary>Works out the stats of the player's hero anew; null when there is no hero.</summary>
    public HeroModel? LoadHeroData(bool calcPower = false, bool doNotiPower = false)
    {
        m_CurHero = DBHelper.GetCurrentHero();
        if (m_CurHero is null) return null;

        m_CurHero = m_CurHero.CalcStats();
        m_Hero_UID = m_CurHero.m_PlayerHeroUId;
        if (calcPower) GameUtils.CalcPowerHero(doNotiPower);
        return m_CurHero;
    }

    /// <summary>Begins a run: the saved one if there is one, and this is no test map.</summary>
    public void InitRoom(bool isTest = false)
    {
        ResetData();
        IS_PLAY_SAVED_MISSION = false;
        if (!isTest) LoadMission();

        // Only now are the world and the mode certain.
        m_BestTimeBefore = UserData.GetWorldLevelComplete(m_CurWorld);
        CalcEnemyScaleState();
        LoadAllPerksData();
        QLGameLog.LogRunStart(m_CurWorld);
        if (!isTest) GameTracking.TrackWorldStart(DBHelper.GetGameData(), m_CurWorld);
    }

    public void LoadNewGameRooms()
    {
        if (m_GameMode == GameMode.StoryMode) UserData.SaveCurWorldID(m_CurWorld, true);
        m_TotalTimeMission = 0;
    }

    public RoomModel GetCurMission() => m_CurMission;

    public void SetCurMission(RoomModel mission)
    {
        m_CurMission = mission.Clone();
        m_CurWorld = m_CurMission.m_WorldID;
    }

    public int GetMaxReviveCount() => Rules.MaxReviveCount;

    public float GetHeroAttackBonus() => Rules.HeroAttackBonus;

    /// <summary>A delayed call that outlives the scene, unless the player leaves the battle or a new one begins.</summary>
    public void CallFunc(float time, bool isRealTime, Action? action) => Run(WaitToCallFunc(time, isRealTime, action));

    static IEnumerator<Wait> WaitToCallFunc(float time, bool isRealTime, Action? action)
    {
        yield return isRealTime ? Wait.RealSeconds(time) : Wait.Seconds(time);
        action?.Invoke();
    }
}
