/*
 * Fights one boss through several lives and keeps count of those he has lost. Notifications drive
 * it: OnStart registers the observers, and each lost life raises the count and rewrites the number
 * on his bar. The share of health within the present life comes separately, through
 * ShowBossHealth. The total is read from the mission, which must therefore exist before the bar is
 * shown.
 */
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>The great boss at the end of a clan's expedition: each life that he loses is a medal.</summary>
public sealed class SceneBossSlayerMode : SceneBossMode
{
    public int m_BossKilledTime { get; private set; }

    /// <summary>
    /// Also the divisor of BossFightLeft: with 5 lives, 2 of them lost and half of the present one
    /// left, (5 - 2 - 1 + 0.5) / 5 gives 0.5.
    /// </summary>
    public int m_BossTotalLives => Slayer.Lives;

    // His health is that of one life.
    public override float BossFightLeft => (m_BossTotalLives - m_BossKilledTime - 1 + GetBossHPRatio()) / m_BossTotalLives;

    MissionBossSlayerController Slayer => (MissionBossSlayerController)m_MissionController;

    BloodBar_BossSlayer Bar => mainGameUI.m_BossBloodBar_BossSlayer;

    /// <inheritdoc cref="SceneStoryMode.Open"/>
    public static void Open() => OpenScene(SceneConfig.SCENE_BOSS_SLAYER_MODE);

    public override void ShowBossesHPBar()
    {
        Bar.SetTextLives(m_BossTotalLives);
        Bar.Show();
    }

    protected override void OnStart()
    {
        // Registered ahead of base.OnStart, so a notification sent while the base starts already
        // finds its observer.
        var news = IngameNotificationCenter.DefaultCenter;
        news.AddObserver(NotificationKey.OnBossLoseLife, _ => OnBossLoseLife());
        news.AddObserver(NotificationKey.OnChangeHPBar, _ => Bar.ChangeColor());
        news.AddObserver(NotificationKey.OnRefillHPBar, _ => RefreshHPBoss());
        base.OnStart();
    }

    protected override MissionStoryModeController CreateMission(MapFile level) =>
        MissionStoryModeController.Create<MissionBossSlayerController>(level, m_MapParent);

    protected override void DoOpenMissionObjective() =>
        PopupMissionObjective.getInstance().ShowTextBossSlayer(StartRounds, ObjectiveSeconds);

    protected override void SetProgressBar() => mainGameUI.m_LevelProgressBar.Hide();

    protected override void SetupCameraStartMission()
    {
        var follow = m_CameraController.m_CameraFollow;
        follow.m_LockX = Slayer.m_Settings.m_LockCamX;
        follow.m_LockY = Slayer.m_Settings.m_LockCamY;

        // The whole court is in view, and he who leans in over its upper edge.
        follow.m_LockYPos = Slayer.m_Settings.BossPlace.Y / 2;
        // Comes last, so that the base sets the camera up with these locks already in place.
        base.SetupCameraStartMission();
    }

    protected override void ShowTimer() => mainGameUI.ShowTime(GetLevelTimeRemaining());

    protected override void ShowBossHealth(float share) => Bar.SetValue(share);

    protected override MatchReport DescribeFights(MatchReport report) => report.Bosses(Slayer.RoundCount);

    void OnBossLoseLife()
    {
        // Counted before the text is written, so the first loss out of 5 lives shows 4.
        m_BossKilledTime++;
        Bar.SetTextLives(m_BossTotalLives - m_BossKilledTime);
    }
}
