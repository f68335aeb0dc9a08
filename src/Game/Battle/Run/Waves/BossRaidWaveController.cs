/*
 * Runs one round of a boss raid at a time. ScheduleWave starts a routine that warns, waits until
 * spawning is allowed, opens the fight and places the bosses; the tally then watches them and
 * calls Finish, which clears up and tells m_OnWaveFinish. SetBoss must be called and
 * m_MapController set before that, or nobody is placed and the round is passed over.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>One round of a boss raid after the other: a warning, then copies of one boss, stronger with every round.</summary>
public sealed class BossRaidWaveController : Component
{
    const float Clearance = 3;

    public MapControllerGenerate? m_MapController;
    public CameraProperty cameraProperty = new();
    public int m_NumberOfBosses = 1;
    public Action? m_OnWaveFinish;

    EnemyTally m_Tally = null!;
    EnemyGroupController? m_Boss;

    protected override void OnCreate() => m_Tally = Object.Add<EnemyTally>();

    public void SetBoss(BossNameCode boss) => SetBoss(EnemyGroupModel.OfBoss(boss));

    public void SetBoss(EnemyGroupModel group) => m_Boss = new(group, m_Tally);

    /// <summary>The wave's number, counted from 1, sets the strength of its bosses.</summary>
    public void ScheduleWave(int waveNum) => Run(IFight(waveNum));

    public void StopWave()
    {
        StopRoutines();
        // The tally has a routine and a callback of its own, so it must be ended too, or a stopped
        // round could still reach Finish.
        m_Tally.End();
        InGameManager.Battle?.m_UIBossWarning.HideWarning();
    }

    IEnumerator<Wait> IFight(int waveNum)
    {
        BossFight.Announce(m_Boss?.m_EnemyGroupData.m_BossClass ?? BossNameCode.None);
        yield return Wait.Seconds(EnemyWaveController.WarningSeconds);
        while (!InGameManager.getInstance().CAN_SPAWN_ENEMY) yield return Wait.NextFrame;

        WaveCamera.DoSetupCamera(WaveType.Boss, cameraProperty);
        BossFight.Open();
        InGameManager.Battle?.m_UIBossWarning.HideWarning();
        InGameManager.Battle?.ShowBossesHPBar();
        // Begin sets the tally's counts to zero, so it must come before the bosses are placed.
        // WhenBeaten must come after, since it takes a tally without batches for a round without
        // bosses.
        m_Tally.Begin();
        SpawnBoss(waveNum);
        m_Tally.WhenBeaten($"Raid wave {waveNum}", Finish);
    }

    void SpawnBoss(int waveNum)
    {
        if (m_MapController == null || m_Boss?.m_EnemyData is not { } kind) return;

        var run = GameDataManager.getInstance();
        float scale = run.CalcEnemyScaleState();
        var stats = EnemyStatCache.Of(kind).WithStrength(value => GameUtils.CalcStatBossRaid(value, waveNum, scale)) * run.Rules.BossScale;
        for (int place = 0; place < m_NumberOfBosses; place++)
            m_Boss.Place(new(AwayFromHero(BossFight.PlaceInRow(m_MapController, place, m_NumberOfBosses)), default), stats, bossSize: 1);
    }

    /// <summary>Nobody is crushed by a boss who arrives.</summary>
    Vector2 AwayFromHero(Vector2 place)
    {
        if (m_MapController == null || InGameManager.Hero is not { } hero) return place;
        var way = place - hero.Position;
        // With the hero at (0, 0), a boss meant for (1, 0) is moved to (3, 0), while one at (4, 0)
        // stays. A boss exactly on the hero has no direction to be moved in, so it goes along Y.
        return way.Length() >= Clearance
            ? place
            : BossFight.KeepInArena(m_MapController, hero.Position + (way == Vector2.Zero ? Vector2.UnitY : way.Normalized()) * Clearance, margin: 1);
    }

    void Finish()
    {
        BossFight.ClearUp();
        if (InGameManager.Battle is { } battle)
        {
            battle.ClearBoss();
            battle.m_IsFightingBoss = false;
        }
        m_OnWaveFinish?.Invoke();
    }
}
