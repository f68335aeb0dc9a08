/*
 * Carries a match from its loading to its result screen. The versus popup calls StartRounds, which
 * hands over to PrepareNewRound, and from there the rounds drive themselves. A decided score,
 * giving up at the pause and closing the game all meet in EndArenaMatch, which stops the running
 * step, works out the reward and settles it. The outcome waits in m_Payment and levelReward until
 * OnMissionEnd chooses what the player sees.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// How a match opens, ends and is paid.
public sealed partial class SceneArenaMode
{
    const float VersusSeconds = 3;
    const int UsualRoundSeconds = 60;

    /// <summary>
    /// Null until a recorded match has been settled, and throughout a practice match.
    /// </summary>
    BaseRewardResponse? m_Payment;

    /// <summary>A match against one's own image, who is nobody else, is for practice.</summary>
    public static bool IsRecorded => RunData.m_ArenaOpponentData is { competitor_uid.Length: > 0 };

    public OfferData levelReward { get; private set; } = new();

    protected override float DefeatSeconds => 2;

    /// <summary>Ends the match, in whatever step it is, and records its result.</summary>
    public void EndArenaMatch(bool isWin)
    {
        // The score, the pause and closing can each ask for the end; once IS_ENDED_GAME is set, a
        // later call returns before it could settle again.
        if (IS_ENDED_GAME || !InGameManager.IS_ON_GAME) return;
        // Left running, the step would go on to the next countdown or curtain and start a fight in
        // a finished match.
        m_Step?.Stop();
        EndTransition();
        PopupPerkArena.ForceHide();
        m_ArenaGameUI.HideCountdown();
        // This stops the clock and makes SetEndRound and OnHeroDie return early, so no late death
        // or timeout adds a point.
        InGameManager.IS_ENDED_PVP_ROUND = true;

        levelReward = GetLevelReward(isWin, worldID: 0);

        if (IsRecorded) m_Payment = Settle(isWin, levelReward);
        if (isWin) DoRoomComplete(MissionStoryModeController.VictoryDelay);
        else DoMissionFail();
        PopupArenaBattleStart.Dismiss();
    }

    public override void ShowSettings()
    {
        // Giving up is a defeat whatever the score, even at 1 : 0.
        if (!IS_ENDED_GAME) PopupArenaPause.getInstance().ShowSettings(isInGame: true, () => EndArenaMatch(isWin: false));
    }

    protected override void LoseByClosing() => EndArenaMatch(isWin: false);

    protected override void OnCreate()
    {
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = InGameManager.IS_ENDLESS_TRANSITIONING = false;
        // A round counts as ended until StartRoundFight clears this, so the clock stands still
        // during versus screen, banner and countdown.
        InGameManager.IS_ENDED_PVP_ROUND = true;
        base.OnCreate();
    }

    protected override void OnStart()
    {
        // The limit holds for one round, not the match: PrepareNewRound sets the timer back to 0,
        // and OnFrame calls TimeOut once it passes this.
        SetTotalMapTime(DBHelper.GetConfigInt("arena_round_time", UsualRoundSeconds));
        base.OnStart();
        m_ArenaGameUI.LoadPlayerData();
        m_ArenaGameUI.LoadEnemyData();
        m_ArenaGameUI.LoadListActivatedPerks();
        m_ArenaGameUI.ShowScores(score_team_A, score_Team_B);
        mainGameUI.Hide();
    }

    protected override void OnDestroy()
    {
        PopupPerkArena.ForceHide();
        EndTransition();
        // The flag lives in InGameManager, not in this scene, so it is put back for whatever is
        // played next.
        InGameManager.IS_ENDED_PVP_ROUND = false;
        base.OnDestroy();
    }

    protected override MissionStoryModeController CreateMission(MapFile level) =>
        MissionStoryModeController.Create<MissionArenaController>(level, m_MapParent);

    protected override void LoadPrefabs() => PopupPerkArena.getInstance();

    protected override void LayOutField() { }

    /// <summary>Neither the run's usual popups nor a saved run can come up here.</summary>
    protected override void Rehearse()
    {
        PopupArenaBattleStart.getInstance().Rehearse();
        PopupPerkArena.getInstance().Rehearse();
        PopupArenaPause.getInstance().Rehearse();
        UIArenaMatchComplete.getInstance().Rehearse();
        GamePrefabManager.getInstance().LoadStatuses();
        SoundConfig.PreloadEffects();
        if (Screen.HasGraphics) SettleMemory();
    }

    protected override void SetupCameraStartMission()
    {
        m_CameraController.SetupCameraProps();
        m_View.Cut();
    }

    /// <summary>Both heroes wait for the first round.</summary>
    protected override void BringHeroIntoPlay() { }

    protected override void SetProgressBar() => mainGameUI.Hide();

    protected override void BeginRun() => DoOpenMissionObjective();

    protected override void DoOpenMissionObjective() => PopupArenaBattleStart.getInstance().Show(StartRounds, VersusSeconds);

    protected override void StartRounds()
    {
        base.StartRounds();
        // LoadHero has already brought in the fighters of round 0, so only the corners, the pause
        // and the banner remain.
        PrepareNewRound();
    }

    /// <summary>A match that cannot be fought is no match: the ticket comes back, and the player chooses anew.</summary>
    protected override void GiveUpLoading()
    {
        Log.Warning($"No duel with {RunData.m_ArenaOpponentData?.competitor_uid}: his team cannot be read, or the map is missing");
        RunData.Rules.GiveBack();
        RunData.ClearMissionData();
        RunData.Rules.GoHome();
        Toast.Show(Texts.Of("Arena/no_match"));
    }

    /// <summary>
    /// The reward rests on the result and the two powers, with 1 standing for an absent rival;
    /// worldID is not used, hence the 0 in EndArenaMatch.
    /// </summary>
    protected override OfferData GetLevelReward(bool isWin, int worldID) => ArenaReward.Of(
        isWin, DBHelper.CurrentGameData.total_power, RunData.m_ArenaOpponentData is { } rival ? GameUtils.GetPowerOfOutsider(rival.total_power) : 1);

    protected override void OnMissionEnd(bool isWin)
    {
        RunData.BankMissionTime();

        // What could not be saved is tried again, and the player is told.
        if (m_Payment is { error_code: ErrorCode.NOT_SAVED }) base.OnMissionEnd(isWin);
        else ShowResult(isWin, gold: 0, m_Payment, levelReward);
    }

    protected override void ShowResult(bool isWin, long gold, BaseRewardResponse? response, OfferData reward) =>
        UIArenaMatchComplete.getInstance().Show(isWin, reward);
}
