using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>The endless mission: one round after the other, each on a map of its own, until the party falls.</summary>
public sealed partial class MissionEndlessController : MissionStoryModeController
{
    /// <summary>Every so many floors there is nothing but a boss.</summary>
    public const int FloorsToBoss = 5;

    const float RestSeconds = 3;

    /// <summary>The seconds until this floor's boss.</summary>
    public float m_RoundTime { get; private set; }

    /// <summary>The boss is beaten, and the next floor is not there yet.</summary>
    public static bool IsFloorWon => RunData.m_NextRoundEndless > 0;

    /// <summary>There is always one more.</summary>
    public override int RoundCount => currentRound + 2;

    static SceneEndlessMode? Scene => InGameManager.Battle as SceneEndlessMode;

    bool IsBossFloor => IsOfBosses(currentRound);

    EnemyRoundController Floor => m_ListRoundEnemy[0];

    public static bool IsOfBosses(int round) => (round + 1) % FloorsToBoss == 0;

    public override void InitRoom()
    {
        SetUpBoxes();
        m_MapController.m_BossFence.ResetFence();
        m_MapController.m_BossFence.HideFence();
        m_MapController.ResetSpawnBoxTimer();
        m_MapController.ResetSpawnTrapTimer();
        m_RoundTime = IsBossFloor ? EnemyWaveController.WarningSeconds : Floor.m_BossWave.StartTime;
    }

    public override void StartLevel(int roundStart)
    {
        PreStartLevel(roundStart);
        BeginNewFloor();
    }

    /// <summary>Takes up a saved floor so many seconds after it began. A boss that was due is announced again, and comes anew.</summary>
    public override void ContinueLevel(int time, int roundStart)
    {
        PreStartLevel(roundStart);
        float bossTime = Floor.m_BossWave.StartTime;
        BeginFloor(time < bossTime ? time : MathF.Max(0, bossTime - EnemyWaveController.WarningSeconds));
    }

    /// <summary>For testers: the floor is won here and now.</summary>
    public void SkipToNextRound()
    {
        StopMission();
        OnRoundFinish();
    }

    protected override void OnRoundFinish()
    {
        if (Scene is not { IS_ENDED_GAME: false } scene || IsFloorWon) return;
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = true;
        RunData.m_NextRoundEndless = currentRound + 1;
        if (!IsBossFloor && RunData.currentEndlessGemType != EndlessGemType.None)
            RunData.m_EndlessUsedGemType.AddOnce(RunData.currentEndlessGemType);
        scene.ShowFloorWon();
        Run(DoTransitionToNewRound());
    }

    void BeginNewFloor()
    {
        SetupGemHolder();
        BeginFloor(0);
        RunData.m_TimeStartRoundEndless = (int)(Battle?.GetTimer() ?? 0);
    }

    void BeginFloor(float time)
    {
        Battle?.SetProgressBarStatus(0);
        RunData.m_NextRoundEndless = 0;
        Floor.ActiveRound(time, onlySpawnBoss: IsBossFloor);
        SpawnEndlessGemHolder(RunData.currentEndlessGemType);
    }
}
