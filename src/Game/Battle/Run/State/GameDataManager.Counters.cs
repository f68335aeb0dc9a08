using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

// What a run counts, and the reset that parts one run from the next.
public sealed partial class GameDataManager
{
    public int m_CountSaveMe, m_CountSaveByTicket, m_CountSaveByRuby, m_CountSaveByAd;

    /// <summary>The name code of the hero whom the run's first revive raised, and made stronger.</summary>
    public string m_FirstRevived = "";

    /// <summary>For the log; these two count on from run to run.</summary>
    public int m_ReviveCount, m_ReviveCountByRuby;

    public int m_ReviveRuby, m_RerollRuby;
    public int m_CountResume, m_CountFreeReroll, m_CountRerollAd, m_ClaimAllPerk;
    public int m_LuckyWheelSpin, m_LuckyWheelShow, m_InstantPerkTimes, m_PerkSelectTimes;
    public int m_KilledEnemiesTotal, m_KilledMobTotal, m_KilledEliteTotal, m_KilledBossTotal;
    public int m_EnemiesCount;
    public float m_DmgCaused, m_DmgReceived;

    /// <summary>Readings of the game's clock.</summary>
    public float m_TimeStartRoom, m_TimeStartMission, m_TimeBossAppear;

    /// <summary>The seconds played before <see cref="m_TimeStartMission"/>.</summary>
    public float m_TotalTimeMission;

    /// <summary>The seconds for which the player had lasted in this world before this run.</summary>
    public int m_BestTimeBefore;

    public readonly List<float> m_TimeBossFought = [];

    /// <summary>The hero's health in per cent as each round's boss came.</summary>
    public List<float> hero_hp_start_round = [];

    /// <summary>How far the view is zoomed out; enemies appear that much further away.</summary>
    public float m_CameraRatioScale = 1;

    public bool m_EvolvedSkill;

    /// <summary>The game time of the whole run, with all that was played before it was last resumed.</summary>
    public float MissionSeconds => m_TotalTimeMission + Clock.Time - m_TimeStartMission;

    /// <summary>Brings <see cref="m_TotalTimeMission"/> up to now.</summary>
    public void BankMissionTime()
    {
        m_TotalTimeMission = MissionSeconds;
        m_TimeStartMission = Clock.Time;
    }

    public void EnemyCreated() => m_EnemiesCount++;

    public void EnemyKilled() => m_EnemiesCount--;

    /// <summary>Returns all to the start of a run, but for what the launcher has set.</summary>
    public void ResetData()
    {
        StopRoutines();
        m_Sights = 0;
        m_LastOpened = PopupPerkType.None;
        m_CurMission = new();
        m_RunID = "";
        ClearCache();
        InGameManager.IS_SHOWING_POPUP_PERK = false;
        m_EnemyScaleStat = 0;
        GameDifficultyManager.getInstance().ResetEnemyScaleState();
        m_SeasonEventDataConfig = SeasonEventUtils.GetSeasonEventConfigModel();
        m_SeasonEventAvailable = SeasonEventManager.CheckSeasonEventAvailableWithoutInternet();
        ListEquippedAlchemyStone = DBHelper.GetListEquippedAlchemyStonesWithoutNull();
        m_IsFirstTimePlay = DBHelper.State.play_story_mode_count < 2;

        ResetCounters();
        ResetEndless();
        ResetProgress();
        ResetDrops();
        ResetBlessings();
        m_BestWorld = UserData.GetBestWorld();

        // The tutorial is never taken up in the middle.
        if (m_GameMode == GameMode.StoryMode && !UserData.GetIsFinishTut()) ClearMissionData();
        GameTracking.TrackCoreLevel(DBHelper.GetGameData(), m_Level);
    }

    /// <summary>Lets go of all that the run has gathered; the battle scene calls it as it ends.</summary>
    public void DeleteCache() => ClearCache();

    public void ClearCache()
    {
        ClearEnemyData();
        m_TimeBossFought.Clear();
        hero_hp_start_round.Clear();
        m_ListBoxItemChance.Clear();
        m_ListPossibleItems.Clear();
        m_ListTrapTypeChance.Clear();
        m_DropCache.Clear();
        m_ListCacheHPRatio.Clear();
        m_LastUsedHero = "";
        m_Blessings.Clear();
        m_BlessingCache.Clear();
        m_EmergencyBlessingData.Clear();
        m_PopupPerkOrder.Clear();
        m_ListNewPerks.Clear();
        m_PerkTypeCollected.Clear();
        m_ListPerks.Clear();
        m_ListPassivePerks.Clear();
        m_DmgPerkCounter.Clear();
    }

    void ResetCounters()
    {
        m_CountSaveMe = m_CountSaveByTicket = m_CountSaveByRuby = m_CountSaveByAd = m_ReviveRuby = m_RerollRuby = 0;
        m_CountResume = m_CountFreeReroll = m_CountRerollAd = m_ClaimAllPerk = 0;
        m_LuckyWheelSpin = m_LuckyWheelShow = m_InstantPerkTimes = m_PerkSelectTimes = 0;
        m_KilledEnemiesTotal = m_KilledMobTotal = m_KilledEliteTotal = m_KilledBossTotal = m_EnemiesCount = 0;
        m_DmgCaused = m_DmgReceived = m_TotalTimeMission = m_HPRatio = m_DefendTargetHPRatio = 0;
        m_TimeStartRoom = m_TimeStartMission = m_TimeBossAppear = Clock.Time;
        m_CurRound = m_TimePlayed = 0;
        m_SavedPos = default;
        m_FirstRevived = "";
        m_CameraRatioScale = m_PerkLvUpPerAttempt = 1;
        m_EvolvedSkill = isContinueGame = m_OwesStartPerk = false;
    }
}
