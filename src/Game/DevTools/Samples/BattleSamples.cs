/*
 * Lists the popups that appear over a run. Samples takes the list from OverARun and sets InBattle
 * on its entries, because the functions here use the run in GameDataManager and, for results, the
 * battle in InGameManager. Many of them first write to that shared run, for instance its mode
 * through GoOnAs, and open the popup second, so that it finds the change. Several PopupMessage
 * samples reach their message by a detour, such as pressing exit in the settings popup or calling
 * FirstScene.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class BattleSamples : PopupSamples
{
    const int LongWait = 60;

    /// <summary>
    /// InBattle is set once here, so an entry added to OverARun needs no flag of its own.
    /// </summary>
    protected override Sample[] Samples => [.. OverARun.Select(sample => sample with { InBattle = true })];

    /// <summary>
    /// The openers run when a sample is opened, so the run, the hero and the perks are read then
    /// and not while the list is built.
    /// </summary>
    Sample[] OverARun =>
    [
        Of<PopupMissionObjective>(popup => popup.ShowTextNormal(3, null, LongWait)),
        Of<PopupMissionObjective>(TellOfARaid) with { Variant = "Raid" },
        Of<PopupMissionObjective>(popup => popup.ShowTextDefense(3, null, LongWait)) with { Variant = "Defence" },
        Of<PopupNewPerks>(popup => popup.ShowNewPerkTut([.. Run.m_ListAllPerks.Take(3)], null)) with { Seconds = 3 },
        Of<PopupIngameTutorial>(popup => popup.Show(InGameManager.Hero!, null)) with { ClosedByGame = true },
        Of<PopupPerkStart>(popup => popup.Show(null)),
        Of<PopupPerkLevelUp>(popup => popup.Show(null)) with { Prepare = BecomeVeteran },
        Of<PopupPerkLevelUp>(popup => popup.Show(null)) with { Variant = "NoAds", World = 8, Seconds = 2 },
        Of<PopupPerkLevelUp>(popup => ClimbWithOneEvolution(popup.Show)) with { Variant = "Tower" },
        Of<PopupPerkInstant>(OfferThreePicks),
        Of<PopupPerkInstant>(OfferAClansPerks) with { Variant = "Clan" },
        Of<PopupLuckyWheel>(popup => popup.Show(null)),
        Of<PopupLuckyWheel>(SpinTheWheel) with { Variant = "Spin" },
        Of<PopupLuckyWheel>(ShowWhatTheWheelBrings) with { Variant = "Results", Prepare = BecomeVeteran, Seconds = 3 },
        Of<PopupLuckyWheel>(ShowTheWheelToAMaster) with { Variant = "AllFull" },
        Of<PopupLuckyWheel>(popup => ClimbWithOneEvolution(popup.Show)) with { Variant = "Tower" },
        Of<PopupSettingInGame>(popup => popup.ShowSettings(isInGame: true)),
        Of<PopupSettingInGame>(PauseARaid) with { Variant = "Raid" },
        Of<PopupSettingInGame>(PauseWithChests) with { Variant = "Chests" },
        Of<PopupMessage>(LeaveChests) with { Variant = "LeaveChests" },
        Of<PopupMessage>(() => Leave(GameMode.StoryMode)) with { Variant = "LeaveChapter" },
        Of<PopupMessage>(() => Leave(GameMode.Endless)) with { Variant = "LeaveTower" },
        Of<PopupMessage>(() => Leave(GameMode.Event)) with { Variant = "LeaveFestival" },
        Of<PopupMessage>(ComeBackToARaid) with { Variant = "Unfinished" },
        Of<PopupMessage>(() => FirstScene.TellOfEnd("Home/msg_run_lost").Forget("Telling of a sample's run")) with { Variant = "Lost" },
        Of<PopupMessage>(() => FirstScene.TellOfEnd("Home/msg_challenge_over").Forget("Telling of a sample's run")) with { Variant = "DayOver" },
        Of<PopupTotalDmg>(),
        Of<PopupRevive>(popup => popup.Show("sample", null, null, null, timeCount: 9, reviveCount: 0)) with { ClosedByGame = true },
        Of<PopupRevive>(popup => popup.Show("sample", null, null, null, timeCount: 9, reviveCount: 0))
            with { Variant = "Token", ClosedByGame = true, Prepare = () => DBHelper.State.skip_ads_token = 2 },
        Of<PopupRevive>(OfferReviveInTower) with { Variant = "Tower", ClosedByGame = true },
        Of<PopupConfirmRevive>(() => PopupConfirmRevive.ShowPopups(Texts.Of("Ingame/msg_quit_level"), () => { }, () => { })),
        Of<UIGameOver>(),
        Of<UIMissionComplete>(popup => ShowResult(popup, isWin: true)) with { Seconds = 4 },
        Of<UIMissionComplete>(popup => ShowResult(popup, isWin: true)) with { Variant = "Gold", Prepare = BecomeVeteran, Seconds = 4 },
        Of<UIMissionComplete>(popup => ShowResult(popup, isWin: false)) with { Variant = "Defeat", Seconds = 4 },
        Of<UIMissionComplete>(ShowAClimb) with { Variant = "Tower", Seconds = 4 },
        Of<UIMissionComplete>(ShowAStageWonInVain) with { Variant = "Removed", PrepareOnline = () => Task.CompletedTask, Seconds = 4 },
    ];

    /// <summary>
    /// The instance is asked for on each use and no reference is kept that could go stale.
    /// </summary>
    static GameDataManager Run => GameDataManager.getInstance();

    static void BecomeVeteran() => DBHelper.State.play_story_mode_count = 5;

    static void SpinTheWheel(PopupLuckyWheel popup)
    {
        // The spin is a button press on an open wheel, so Show has to come first.
        popup.Show(null);
        popup.OnClickBtnSpin();
    }

    static void ShowWhatTheWheelBrings(PopupLuckyWheel popup)
    {
        SpinTheWheel(popup);
        // Follows the spin at once, with no wait between the two presses.
        popup.OnClickBtn();
    }

    static void ShowTheWheelToAMaster(PopupLuckyWheel popup)
    {
        // Each perk in the run's list is raised to its own LevelCount, so that none has a level
        // left to gain when the wheel opens. This must happen before Show.
        foreach (var perk in Run.m_ListPerks) perk.currentStacking = perk.LevelCount;
        popup.Show(null);
    }

    static void OfferThreePicks(PopupPerkInstant popup)
    {
        // Set before Show, so that the popup opens with three picks due.
        Run.m_InstantPerkTimes = 3;
        popup.Show(null);
    }

    // Their passive ones come with all levels.
    static void OfferAClansPerks(PopupPerkInstant popup)
    {
        // The mode is set first, so that whatever GoOnAs does to the run cannot undo the next
        // steps. Taking the active perks out of m_ListPerksForLevelUp leaves the passive ones in
        // that list. Two level-up picks are then set besides the three instant ones that
        // OfferThreePicks adds.
        Run.GoOnAs(GameMode.ClanBattle_Normal);
        Run.m_ListPerksForLevelUp.RemoveAll(perk => perk.IsActive);
        Run.m_PerkSelectTimes = 2;
        OfferThreePicks(popup);
    }

    static void TellOfARaid(PopupMissionObjective popup)
    {
        // The mode changes before the text is shown, so the popup opens in a boss raid and not in
        // the mode the run had before.
        Run.GoOnAs(GameMode.BossRaid);
        popup.ShowTextNormal(5, null, LongWait);
    }

    static void PauseARaid(PopupSettingInGame popup)
    {
        Run.GoOnAs(GameMode.BossRaid);
        popup.ShowSettings(isInGame: true);
    }

    static void PauseWithChests(PopupSettingInGame popup)
    {
        // Mode and round go into the run before the settings open. LeaveChests builds on this same
        // state.
        Run.GoOnAs(GameMode.DailyChallenge);
        Run.m_CurRound = 2;
        popup.ShowSettings(isInGame: true);
    }

    static void LeaveChests()
    {
        // The popup sampled is the message, but the exit button of the settings brings it up. The
        // settings are therefore opened first, in the state of the Chests sample.
        PauseWithChests(PopupSettingInGame.getInstance());
        PopupSettingInGame.getInstance().OnClickExit();
    }

    static void Leave(GameMode mode)
    {
        // One path serves chapter, tower and festival: the steps are the same, so the messages can
        // differ only through the mode set here.
        Run.GoOnAs(mode);
        PopupSettingInGame.getInstance().ShowSettings(isInGame: true);
        PopupSettingInGame.getInstance().OnClickExit();
    }

    static void ComeBackToARaid()
    {
        // AskToResume takes no arguments, so the mode and the run type must be in the run before
        // it is called. Its task is not awaited; Forget lets this method return while the question
        // may still be open.
        Run.GoOnAs(GameMode.BossRaid);
        Run.m_DailyRunType = DailyEventRunType.Ruby;
        FirstScene.AskToResume().Forget("Asking for a sample's run");
    }

    // On the first floors only one perk may evolve.
    static void ClimbWithOneEvolution(Action<Action?> show)
    {
        // The popup's Show comes in as a delegate, so that the level-up popup and the lucky wheel
        // share these steps. The mode is set before the perks are given, and the popup opens last.
        Run.GoOnAs(GameMode.Endless);
        var perks = new HeldPerks();
        // The perks are passed in the form of command-line arguments: names divided by commas,
        // with an optional number after a colon, as in Axe:5. Prepare gets the list, and Begin
        // must follow before the popup opens.
        perks.Prepare(new Arguments(["--perks", "RepeaterCrossbow,Axe:5,GiantBelt:5"]));
        perks.Begin();
        show(null);
    }

    static void ShowAClimb(UIMissionComplete popup)
    {
        // The tower's result goes through the same ShowResult as a chapter's, so the mode is what
        // sets the two apart.
        Run.GoOnAs(GameMode.Endless);
        ShowResult(popup, isWin: true);
    }

    // The server does not know him in that clan any more.
    static void ShowAStageWonInVain(UIMissionComplete popup)
    {
        Run.GoOnAs(GameMode.ClanBattle_Normal);
        InGameManager.PauseGame();
        popup.ShowClanBattle(
            isWin: true, timeSurvived: 184, killCount: 11, currentRound: 5, InGameManager.Battle!.m_CurMission, null, new OfferData());
        // Recorded only once the popup is up, so that whatever comes of it meets an open result
        // screen.
        OfflineLogic.RecordWinBossRaid_ClanBattle(clanID: 1, stage: 1);
    }

    static void OfferReviveInTower(PopupRevive popup)
    {
        // The tower mode lasts just for the call of ShowEndless. The run is back in story mode
        // directly afterwards, while the popup may still be open, so later steps see a story run.
        Run.GoOnAs(GameMode.Endless);
        popup.ShowEndless("sample", null, null, null, timeCount: 9, reviveCount: 0);
        Run.GoOnAs(GameMode.StoryMode);
    }

    static void ShowResult(UIMissionComplete popup, bool isWin)
    {
        // Pausing comes before the result opens, so that the run does not go on beneath it. A
        // battle must be under way, as its current mission is handed to the popup. The figures are
        // fixed, so victory and defeat differ by isWin alone.
        InGameManager.PauseGame();
        var mission = InGameManager.Battle!.m_CurMission;
        popup.Show(isWin, timeSurvived: 184, killCount: 1240, goldCount: 11_700, currentRound: 3, mission, null, Gifts);
    }
}
