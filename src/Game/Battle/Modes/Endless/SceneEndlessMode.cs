/*
 * Runs the endless mode's scene from opening to teardown, on top of what RunScene does. Two static
 * flags of InGameManager mark the change between floors, and here they hold up the clock and the
 * player's presses. StartMission fills the panel, BeginRun starts the party, and the objective
 * popup is handed StartNewLevel, which sets the rounds going. Most of the floor's state is read
 * through Mission, which is usable only once LoadMap has created the controller.
 */
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Talents;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The endless tower: a party of heroes climbs floor after floor, each on another map, until none of them stands.</summary>
public sealed partial class SceneEndlessMode : RunScene
{
    /// <summary>
    /// The key under which UserData remembers that the tower's greeting was given; any value above
    /// 0 keeps it from coming again.
    /// </summary>
    const string TowerKnown = "show_tut_endless_tower";
    const float ObjectiveLasts = 10, GreetingSeconds = 5;

    [Child] EndlessPanel m_EndlessPanel = null!;
    [Child] HeroTeamController m_HeroTeam = null!;
    [Child] FloorCover m_TransitionCanvas = null!;

    /// <summary>Nothing opens over the cover: what was wanted meanwhile comes on the new floor.</summary>
    public override bool TakesPresses => base.TakesPresses && !InGameManager.IS_ENDLESS_TRANSITIONING;

    /// <summary>
    /// The clock already stops while a change of floor is being prepared, whereas presses are
    /// refused only during the change itself.
    /// </summary>
    protected override bool ClockRuns =>
        base.ClockRuns && !InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING && !InGameManager.IS_ENDLESS_TRANSITIONING;

    MissionEndlessController Mission => (MissionEndlessController)m_MissionController;

    /// <summary>
    /// Rounds count from 0 and floors from 1, so round 0 is shown as floor 1.
    /// </summary>
    int FloorNumber => Mission.currentRound + 1;

    public static void Open() => OpenScene(SceneConfig.SCENE_ENDLESS);

    /// <summary>Asks whether the player wants to stop climbing; the run is then paid as if the party had fallen.</summary>
    public void OnClickFinish()
    {
        if (!TakesPresses) return;
        InGameManager.PauseGame();
        PopupMessage.Show2Btns(
            Texts.Of("Endless/finish_ask"), Texts.Of("Endless/finish"),
            Texts.Of("Endless/finish"), () => Answer(OnClickFinishNow), Texts.Of("Ingame/cancel"), () => Answer(null),
            ButtonPosition.Right, leaves: ButtonPosition.Left);

        static void Answer(Action? act)
        {
            // Both buttons end the pause, and the battle is resumed before the run is finished.
            InGameManager.ResumeGame();
            act?.Invoke();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The flags are static and outlive the scene. Cleared here and in OnDestroy, they cannot
        // leave the next run with a stopped clock and refused presses.
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = InGameManager.IS_ENDLESS_TRANSITIONING = false;
        IngameNotificationCenter.DefaultCenter.AddObserver(NotificationKey.OnCollectEndlessGem, OnCollectEndlessGem);
    }

    protected override void OnDestroy()
    {
        // Undoes the registration in OnCreate; the shared centre would otherwise keep calling a
        // destroyed scene.
        IngameNotificationCenter.DefaultCenter.RemoveObserver(NotificationKey.OnCollectEndlessGem, OnCollectEndlessGem);
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = InGameManager.IS_ENDLESS_TRANSITIONING = false;
        base.OnDestroy();
    }

    protected override bool StartMission()
    {
        if (!base.StartMission()) return false;
        m_EndlessPanel.UpdateGemCountTxt(EndlessGemType.None);
        m_EndlessPanel.UpdateTextNextRound(FloorNumber);
        return true;
    }

    protected override void BeginRun()
    {
        foreach (var hero in Manager.m_ListHeroParty)
        {
            // Only the companions are started here, without control; the hero in front is left
            // out.
            if (hero != m_Hero) hero.StartMission(startControl: false);
        }
        m_HeroTeam.SelectHero(m_Hero);
        base.BeginRun();
    }

    protected override void SetProgressBar() => mainGameUI.m_LevelProgressBar.SetSegment(new SegmentProgress(1, 1, 0));

    protected override void ShowTimer()
    {
        mainGameUI.ShowTime(m_Timer);
        float time = Mission.m_RoundTime;
        // The bar shows the share of the round that has passed: timer 150, round begun at 120 and
        // a round time of 60 give 0.5. A round time of 0 leaves the bar alone and avoids dividing
        // by zero.
        if (time > 0) mainGameUI.m_LevelProgressBar.SetValue((m_Timer - RunData.m_TimeStartRoundEndless) / time);
    }

    protected override void DoOpenMissionObjective() => PopupMissionObjective.getInstance().ShowTextEndless(StartNewLevel, ObjectiveLasts);

    void StartNewLevel()
    {
        // Queued before the rounds start, so the order is already waiting when they do.
        if (UpgradeUtils.HasStartPerk()) RunData.EnqueueOrder(PopupPerkType.PerkStart);
        StartRounds();
        if (UserData.GetDataInt(TowerKnown) > 0) return;
        m_EndlessTower?.ShowTextBubbleTutorial(GreetingSeconds);
        UserData.SetDataInt(TowerKnown, 1);
    }
}
