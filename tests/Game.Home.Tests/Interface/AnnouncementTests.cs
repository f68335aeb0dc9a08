/*
 * Checks how features are announced after a return home and how their tutorials take over from
 * there. The constructor clears away the welcome and the first tutorial, ComeHome records one won
 * or lost run and opens the hub, and the tests then tap, press Enter or let a Bot act.
 * PopupUnlockNewFeature, TutorialMgr and the list of unlocked features in State show how far the
 * chain has come.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class AnnouncementTests : GuestTest
{
    /// <summary>
    /// With the welcome seen and the first tutorial finished, neither can get in front of the
    /// announcements that the tests wait for.
    /// </summary>
    public AnnouncementTests()
    {
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, true);
        UserData.SaveIsFinishTut(true);
    }

    [Fact]
    public void AfterTheFirstWinTheChestsAreAnnouncedAndTheGuideLeadsIntoThem()
    {
        ComeHome(hasWon: true);
        TapThroughAnnouncement();
        Assert.True(GameFeaturesUtils.IsUnlockedFeature(GameFeature.ChapterChest));

        // The mask must point at the chest button before the click, since the guide needs a moment
        // after the announcement has closed.
        PlayUntil(() => PopupTutorialMask.instance?.Target?.Object.Name == "btnChapterChest", 2);
        Controls.Click(SceneObject.FindActive("btnChapterChest")?.Position ?? Vector2.Zero);
        Seconds(1);
        Assert.IsType<PopupWorldAchievement>(PopupManager.Top);
        // The lesson is noted as opened and no longer running, so reaching the chests has ended
        // it.
        Assert.Equal((true, false), (TutorialMgr.IsTutorialOpened("ChapterChest"), TutorialMgr.IsRunning));
    }

    [Fact]
    public void AfterTheFirstDefeatTheGuideHasAWordAndLeadsBackToTheStart()
    {
        ComeHome(hasWon: false);
        // Leaves the world tab, so that the guide has a way to lead back.
        SceneHome.instance?.OpenTab(SceneHome.HomeSubScreen.Loadout);
        PlayUntil(() => PopupManager.Top is PopupTutorialMask, 2);
        Assert.False(PopupUnlockNewFeature.IsOpen);

        var bot = new Bot();
        PlayUntil(() =>
        {
            bot.Act();
            return SceneHome.instance is { ShowsWorld: true };
        });
        Seconds(1);
        Assert.True(SceneHome.IsFree && TutorialMgr.IsTutorialOpened("PlayStory"));
    }

    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(40)]
    public void WhoPressesEnterTwiceAtAnAnnouncementStartsNoBattleBeforeItsLesson(int framesBetween)
    {
        DBHelper.CurrentGameData.level = 3;
        ComeHome(hasWon: true);
        Seconds(3);
        Controls.Tap(Key.Enter);
        Frames(framesBetween);
        Controls.Tap(Key.Enter);
        PlayUntil(() => TutorialMgr.IsRunning, 2);
        Assert.False(InGameManager.IS_TO_GAME);
    }

    [Fact]
    public void AReturnFromBattleAnnouncesTwoFeaturesAndAfterADefeatOnlyWhatMakesStronger()
    {
        DBHelper.CurrentGameData.level = 3;
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, false);
        ComeHome(hasWon: true);
        Assert.Equal(["ChapterChest", "Talent"], SeeAnnounced());
        // Coming from the map is not a return from battle, so nothing new is announced.
        SceneHome.Open(SceneConfig.SCENE_WORLD);
        Assert.Empty(SeeAnnounced());
        // The first defeat in a row announces Shop alone. The second brings Patrol, because Shop
        // has been unlocked by then.
        State.count_seri_lose = 1;
        SceneHome.Open(SceneConfig.SCENE_STORY_MODE);
        Assert.Equal(["Shop"], SeeAnnounced());
        State.count_seri_lose = 2;
        SceneHome.Open(SceneConfig.SCENE_STORY_MODE);
        Assert.Equal(["Patrol"], SeeAnnounced());

        List<string> SeeAnnounced()
        {
            // A copy, because the keys change while the announcements run, and the difference is
            // what the method returns.
            List<string> before = [.. State.list_features_unlock.Keys];
            // 600 steps of a sixtieth make ten seconds, enough for several announcements to follow
            // each other. The tap on each fifth frame closes them.
            for (int frames = 0; frames < 600; frames++)
            {
                if (PopupUnlockNewFeature.IsOpen && Clock.Frame % 5 == 0) Controls.Click(Vector2.Zero);
                Seconds(1 / 60f);
            }
            // Sorted by name, so the tests say which features were announced but not in what
            // order.
            return [.. State.list_features_unlock.Keys.Except(before).Order()];
        }
    }

    [Theory]
    [InlineData(GameFeature.AdRewards, false, false)]
    [InlineData(GameFeature.EquipPet, true, true)]
    [InlineData(GameFeature.Patrol, true, false)]
    public void ATutorialsRowCanLeaveOutTheAnnouncementOrTheWaitForHome(GameFeature feature, bool isShown, bool isTaught)
    {
        var firstStep = DBHelper.GetTutorialActions(DBHelper.GetTutorialByNameCode($"{feature}")?.tutorialId ?? 0)[0];
        // Builds a button with the name that the first step looks for, so a lesson that does start
        // here has its target.
        new SceneObject(firstStep.target_name, new SceneObject("Screen").Add<Canvas>().Object).Add<Button>();

        PopupUnlockNewFeature.getInstance().Show(feature);
        Assert.Equal(isShown, PopupUnlockNewFeature.IsOpen);
        if (isShown) TapThroughAnnouncement();
        Seconds(0.4f);
        // The feature is unlocked in all three cases. Only the popup and the lesson differ.
        Assert.Equal((true, isTaught), (State.IsUnlockedFeature(feature), TutorialMgr.IsRunning));
    }

    [Fact]
    public void TheBotFollowsTheGuideInsteadOfSkippingIt()
    {
        ComeHome(hasWon: true);
        var bot = new Bot();
        PlayUntil(() =>
        {
            // The bot acts once in each round of the wait, and the test passes only if its own
            // moves end in the chest popup.
            bot.Act();
            return PopupManager.Top is PopupWorldAchievement;
        });
    }

    [Fact]
    public void AnAnnouncementThatIsCutOffComesAgain()
    {
        ComeHome(hasWon: true);
        var first = PopupUnlockNewFeature.instance;
        SceneHome.Open(SceneConfig.SCENE_WORLD);
        // The local still holds the first popup, so it can equal null only because a destroyed
        // object compares as null. A new popup must then be open in its place.
        PlayUntil(() => first == null && PopupUnlockNewFeature.IsOpen, 2);
    }

    /// <summary>
    /// Leaves a record of exactly one story run and comes in from the map. After a win it waits for
    /// the announcement; after a defeat none is expected, so the hub itself is enough.
    /// </summary>
    void ComeHome(bool hasWon)
    {
        var runs = State.GetGamePlayCount(GameMode.StoryMode, 1);
        (runs.m_PlayCount, runs.m_WinCount, runs.m_LoseCount) = hasWon ? (1, 1, 0) : (1, 0, 1);
        SceneHome.Open(SceneConfig.SCENE_WORLD);
        PlayUntil(() => hasWon ? PopupUnlockNewFeature.IsOpen : SceneHome.instance is not null, 2);
    }

    // By a player who does not wait for anything.
    void TapThroughAnnouncement() => PlayUntil(() =>
    {
        // Tapping on each fifth frame hits the popup during its opening too, which a patient
        // player would not do.
        if (PopupUnlockNewFeature.IsOpen && Clock.Frame % 5 == 0) Controls.Click(Vector2.Zero);
        return !PopupUnlockNewFeature.IsOpen;
    }, 2);
}
