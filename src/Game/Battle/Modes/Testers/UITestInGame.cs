/*
 * Gives testers shortcuts that act on the running battle. TryOpen checks the permission, OnFrame
 * shows the buttons only while a battle exists, and each click goes through the battle, the hero
 * or the run's queue of perk popups.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>A tester's buttons in a battle: win it, lose it, or take any perk or weapon.</summary>
public sealed class UITestInGame : SingletonPopup<UITestInGame>
{
    [Child] SceneObject m_LayoutTest = null!;

    static bool IsAllowed => DBHelper.State.is_tester >= 1
        || (Constants.TEST_MODE && GamePlayerPrefs.GetInt(GamePlayerPrefs.PREF_CONFIG_DISABLE_TEST_MODE) <= 0);

    /// <summary>Only for testers; for anybody else nothing happens.</summary>
    public static void TryOpen()
    {
        if (IsAllowed) Open();
    }

    protected override void OnFrame() => m_LayoutTest.SetActive(InGameManager.Battle is not null);

    public void OnClickTestPerk() => PopupTestPerk.Open();

    public void OnClickTestWeapon() => PopupTestWeapon.Open();

    public void OnClickTestWin()
    {
        if (InGameManager.Battle is not { } battle) return;

        var mode = GameDataManager.getInstance().m_GameMode;
        if (mode == GameMode.Endless)
        {
            (battle as SceneEndlessMode)?.SkipRound();
            return;
        }
        var mission = battle.m_MissionController;
        // Rounds skipped by the win still earn piggybank points: at round 4 of 10 that is 6. They
        // are counted before the room is completed, which may move the round on.
        int roundsLeft = mode == GameMode.BossRaid || battle.IS_TEST_MAP ? 0 : mission.RoundCount - mission.currentRound;
        // If the battle refuses to complete, no points are paid.
        if (!battle.DoRoomComplete(MissionStoryModeController.VictoryDelay)) return;

        for (int round = 0; round < roundsLeft; round++) DBHelper.AddPiggybankPoint();
    }

    public void OnClickTestLose() => InGameManager.Hero?.DoDie();

    public void OnClickTestLuckyWheel() => GameDataManager.getInstance().EnqueueOrder(PopupPerkType.PerkChest);
}
