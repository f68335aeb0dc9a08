using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

/// <summary>The state of the current run. Whoever launches a battle writes its parameters here; the scene reads them.</summary>
public sealed partial class GameDataManager : SingletonObject<GameDataManager>
{
    public GameMode m_GameMode;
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

    // Events and challenges
    public string m_EventName = "";
    public EventDifficult m_EventDifficult;
    public float m_EventAttackBonus;
    public SeasonEventConfigModel? m_SeasonEventDataConfig;
    public bool m_SeasonEventAvailable;
    public ChallengeMissionModel? m_CurrentChallengeModel;
    public DailyChallengeAdvantage m_DailyChallengeAdvantage;
    public DailyChallengeDisadvantage m_DailyChallengeDisadvantage;
    public bool m_EnemyMoveFaster, m_StrongerEnemies, m_DualBosses;
    public DailyEventRunType m_DailyRunType;
    public float m_DefenseAddRadius;

    // Arena, raid, trial and clans
    public ArenaCompetitorData? m_ArenaOpponentData;
    public string m_BossRaidList = "";
    public MapPartType m_BossRaidMap;
    public DBOfferTrial? m_TrialOffer;
    public bool m_IsUsingHiredHero;
    public string m_HiredHeroNameCode = "";
    public int m_ClanID, m_ClanBossBattleNum, m_ClanBossSlayer_Lives;
    public int m_ClanNormalBattleStage = 1;
    public string m_ClanBossSlayerMapName = "";
    public float m_ClanStatBoostRatio, m_ClanBattleStatBuffRatio;

    // Endless
    public int m_PerkLimit = PerkSlots;
    public List<PerkType> m_ListPerkBan = [];
    public MissionType m_EndlessMapMissionType;
    public int m_ChosenRoundNumEndless = -1;
    public int m_TimeStartRoundEndless;
    public List<float> m_ListCacheHPRatio = [];
    public string m_LastUsedHero = "";
    public int m_ATK_Gem, m_ATK_Speed_Gem, m_CritRate_Gem, m_CritDmg_Gem;
    public bool m_SpawnGemHolder = true;
    public List<EndlessGemType> m_EndlessUsedGemType = [];
    public EndlessGemType currentEndlessGemType;

    public List<AlchemyStoneModel> ListEquippedAlchemyStone { get; private set; } = [];

    /// <summary>Short fights in which every perk comes at its full strength.</summary>
    public bool HasFullPerks => m_GameplayType == PlayType.BossSlayer || IsClanBattle;

    public bool IsDefense => m_GameplayType == PlayType.Defense;

    public bool IsEndless => m_GameMode == GameMode.Endless;

    /// <summary>The modes that play a story world, with the scales of its row.</summary>
    public bool PlaysStoryWorld => m_GameMode is GameMode.StoryMode or GameMode.Challenge;

    bool IsClanBattle => m_GameMode is GameMode.ClanBattle_Normal or GameMode.ClanBattle_Boss;

    protected override void OnInit() => LoadHeroData();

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
        CalcEnemyScaleState();
        LoadAllPerksData();
        QLGameLog.LogRunStart(m_CurWorld);
        GameTracking.TrackWorldStart(DBHelper.GetGameData(), m_CurWorld);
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

    public void SetupEventMode(EventDifficult eventDifficult)
    {
        m_GameMode = GameMode.Event;
        m_EventDifficult = eventDifficult;
    }

    public int GetMaxReviveCount() => m_GameMode switch
    {
        GameMode.StoryMode => GameConfigManager.getInstance().CF_SAVE_ME_STORYMODE_MAX,
        GameMode.Challenge => GameConfigManager.getInstance().CF_SAVE_ME_CHALLENGE_MAX,
        _ => 1,
    };

    public float GetHeroAttackBonus() => m_GameMode == GameMode.Event ? m_EventAttackBonus : 0;

    /// <summary>A delayed call that outlives the scene, unless the player leaves the battle or a new one begins.</summary>
    public void CallFunc(float time, bool isRealTime, Action? action) => Run(WaitToCallFunc(time, isRealTime, action));

    static IEnumerator<Wait> WaitToCallFunc(float time, bool isRealTime, Action? action)
    {
        yield return isRealTime ? Wait.RealSeconds(time) : Wait.Seconds(time);
        action?.Invoke();
    }
}
