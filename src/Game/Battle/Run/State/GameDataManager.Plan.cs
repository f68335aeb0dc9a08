using Gildrun.Data;

namespace Gildrun.Battle.Run;

// Where a run gets what it depends on. Nothing of the last one is left over, but for the player's own hero.
public sealed partial class GameDataManager
{
    public GameMode m_GameMode { get; private set; }

    /// <summary>Prepares a new run. Its scene can then be opened.</summary>
    public void Begin(RunPlan plan)
    {
        Take(plan);
        ClearMissionData();
    }

    /// <summary>The running run goes on in another mode; all else stays as it is.</summary>
    public void GoOnAs(GameMode mode) => m_GameMode = mode;

    /// <summary>Sets all that a plan decides, and clears what only the last run's mode had.</summary>
    internal void Take(RunPlan plan)
    {
        m_GameMode = plan.Mode;
        m_GameplayType = plan.Play;
        m_CurWorld = plan.World;
        m_WorldScale = plan.WorldScale;
        m_GoldScale = plan.GoldScale;
        m_PerkScale = plan.PerkScale;
        m_EventDifficult = plan.Difficulty;
        m_EventName = plan.Event;
        m_ClanStatBoostRatio = plan.ClanBoost;
        m_TriedLevel = plan.TriedLevel;
        m_DailyRunType = plan.StartedBy;
        m_TrialOffer = plan.Trial;
        m_HiredHeroNameCode = plan.HiredHero;
        m_IsUsingHiredHero = plan.HiredHero != "";
        m_ArenaOpponentData = plan.Rival;
        m_DailyChallengeDay = plan.Day;
        m_DailyChallengeAdvantage = plan.Advantage;
        m_DailyChallengeDisadvantage = plan.Disadvantage;
        m_CurrentChallengeModel = plan.Challenge;
        m_EnemyMoveFaster = m_StrongerEnemies = m_DualBosses = false;
        m_DefenseAddRadius = m_EventAttackBonus = 0;
        m_BossRaidList = "";
        m_BossRaidMap = default;
        TakeTower(plan);
        TakeExpedition(plan.Expedition);
    }

    void TakeTower(RunPlan plan)
    {
        m_ListPerkBan = [.. plan.BannedPerks];
        m_PerkLimit = PerkLimitOf(plan.PerkLimit);
        m_EndlessMapMissionType = default;
        m_ChosenRoundNumEndless = -1;
    }

    void TakeExpedition(ExpeditionPlan plan)
    {
        m_ClanID = plan.Clan;
        m_ClanNormalBattleStage = plan.Stage;
        m_ClanBossBattleNum = plan.Fight;
        m_ClanBossSlayerMapName = plan.Isle;
        m_ClanBossSlayer_Lives = plan.Lives;
        m_ClanBossSlayer_TimeFightOverride = plan.Seconds;
        m_ClanBattleStatBuffRatio = plan.Buff;
    }
}
