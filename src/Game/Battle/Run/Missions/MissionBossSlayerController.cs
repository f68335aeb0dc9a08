/*
 * Stages one timed boss fight from the settings in the level's data. ExtractMapData reads them,
 * InitRoom fixes the time limit and may already place the boss, and StartLevel plays the warning
 * before StartFight opens the fight. From then on two ends compete: ITimeOut reports that the time
 * is up, while the tally calls OnBossBeaten, which clears the field and completes the room.
 * SpawnBoss fills both m_Boss and the tally, so it has to come before the tally is told what to do
 * on his death.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>A single fight against the clock, with a great boss who has several lives. The level's rounds only name his company.</summary>
public sealed class MissionBossSlayerController : MissionStoryModeController
{
    /// <summary>He is as strong as the fifth boss of a raid.</summary>
    const int RankInRaid = 5;

    EnemyTally m_Tally = null!;

    public BossSlayerSettings m_Settings { get; private set; } = new();

    public BossController? m_Boss { get; private set; }

    public float finalSurviveTime { get; private set; }

    /// <summary>
    /// The run's own number counts from 1 up; at 0 or below, the level's number is taken.
    /// </summary>
    public int Lives => RunData.m_ClanBossSlayer_Lives >= 1 ? RunData.m_ClanBossSlayer_Lives : m_Settings.m_BossLives;

    public override bool ExtractMapData()
    {
        // The settings are read first, so a level without a boss fight is refused before the base
        // class does its work. The field changes only when both succeed.
        if (BossSlayerSettings.Of(m_RoomModel.m_EnemyData) is not { } settings || !base.ExtractMapData()) return false;

        m_Settings = settings;
        return true;
    }

    public override void InitRoom()
    {
        base.InitRoom();
        m_MapController.m_CreateBoxes = false;
        float limit = RunData.m_ClanBossSlayer_TimeFightOverride;
        finalSurviveTime = limit > 0 ? limit : m_Settings.m_DefaultSurviveTime;
        Battle?.SetTotalMapTime(finalSurviveTime);
        if (m_Settings.m_PreloadBoss) SpawnBoss();
    }

    public override void StartLevel(int roundStart) => Run(IScheduleFight());

    /// <summary>
    /// The fixed range comes after the camera's, so it has the last word where both apply. The axes
    /// are handled separately, and one without a flag is left as it is.
    /// </summary>
    public override Vector2 PlaceInReach(Vector2 place)
    {
        if (InGameManager.getInstance().m_Cam is { } camera)
        {
            if (m_Settings.m_LockCamX) place.X = Inside(place.X, camera.View.Min.X, camera.View.Max.X);
            if (m_Settings.m_LockCamY) place.Y = Inside(place.Y, camera.View.Min.Y, camera.View.Max.Y);
        }
        if (m_Settings.m_CustomItemDropPos_X) place.X = Inside(place.X, m_Settings.m_CustomItemDropPosValue_X);
        if (m_Settings.m_CustomItemDropPos_Y) place.Y = Inside(place.Y, m_Settings.m_CustomItemDropPosValue_Y);
        return place;
    }

    public override void StopMission()
    {
        base.StopMission();
        m_Tally.End();
    }

    protected override void OnCreate() => m_Tally = Object.Add<EnemyTally>();

    protected override void OnRoundFinish()
    {
        DBHelper.AddPiggybankPoint();
        // A survival boss ends the room without the usual delay.
        Battle?.DoRoomComplete(m_Settings.m_IsSurvivalBoss ? 0 : VictoryDelay);
    }

    IEnumerator<Wait> IScheduleFight()
    {
        BossFight.Announce(m_Settings.m_BossNameCode);
        yield return Wait.Seconds(EnemyWaveController.WarningSeconds);
        StartFight();
    }

    void StartFight()
    {
        WaveCamera.DoSetupCamera(WaveType.Boss, new CameraProperty());
        BossFight.Open();
        CountDown(finalSurviveTime);
        Run(ITimeOut());
        Battle?.ShowBossesHPBar();
        Battle?.m_UIBossWarning.HideWarning();
        // A preloaded boss already stands here and has kept still until DoActive; otherwise he is
        // placed now.
        if (m_Boss == null) SpawnBoss();
        if (m_Boss == null) return;

        m_Tally.WhenBeaten("The great boss", OnBossBeaten);
        m_Boss.DoActive();
    }

    IEnumerator<Wait> ITimeOut()
    {
        yield return Wait.Seconds(finalSurviveTime);
        Battle?.DoTimeOut();
    }

    void SpawnBoss()
    {
        var template = GamePrefabManager.getInstance().GetPrefabEnemy(EnemyNameCode.None, m_Settings.m_BossNameCode);
        // Without a battle nothing is spawned. If either is missing, m_Boss stays as it was, which
        // StartFight checks before it goes on.
        if (Battle is not { } battle || TrashMan.spawn<BossController>(template, m_Settings.BossPlace) is not { } boss) return;

        m_Boss = boss;
        boss.m_SkeletonAnim.Skin = m_Settings.m_BossSkinName;
        // He is the tally's one enemy and its one batch.
        m_Tally.Begin();
        m_Tally.Add(boss);
        m_Tally.AddBatch();
        // Health and both damages are scaled by rank and run; the speed goes in as the level gives
        // it.
        boss.SetCalcStat(Strength(m_Settings.m_EnemyData.m_HP), Strength(m_Settings.m_EnemyData.m_DamShot),
            Strength(m_Settings.m_EnemyData.m_DamMelee), m_Settings.m_EnemyData.m_MoveSpeed);
        boss.ResetData();
        // Lives are given to a SuperBossController alone; another kind of boss fights without
        // them.
        if (boss is SuperBossController great)
        {
            great.m_IsSurvival = true;
            great.m_IsInfiniteLife = m_Settings.m_BossInfiniteLives;
            great.m_Lives = Lives;
        }
        InGameManager.ChangeTargetAttack(boss);
        boss.DoAppear();
        battle.AddBoss(boss);
        boss.m_OnHPUpdated = battle.OnBossHPUpdated;
    }

    /// <summary>
    /// Pulls a place outside the range back in by a random step, so that things do not pile up on
    /// the edge. With a range of -5 to 5 and a step of 0.4, 7 becomes 4.6 and -9 becomes -4.6,
    /// while 3 stays. The range needs its lower bound first, then its upper.
    /// </summary>
    static float Inside(float place, params ReadOnlySpan<float> range)
    {
        float step = Dice.Range(0.1f, 1f);
        return place < range[0] ? range[0] + step : place > range[1] ? range[1] - step : place;
    }

    static float Strength(float ofRow) => GameUtils.CalcStatBossRaid(ofRow, RankInRaid, RunData.CalcEnemyScaleState());

    void OnBossBeaten()
    {
        Battle?.ClearBoss();
        BossFight.ClearUp();
        BossFight.LiftFence(m_MapController);
        Battle?.m_IsFightingBoss = false;
        OnRoundFinish();
    }
}
