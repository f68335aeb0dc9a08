/*
 * Plays the database's lessons with a bot and checks that their completion events reach the
 * journal, then checks that a lesson tied to a chest waits for the reward show to end. The first
 * test forgets one lesson at a time, restarts from the splash scene and lets the bot act until
 * that lesson has begun and ended. Findings are gathered in the loop and asserted after it, so one
 * bad lesson does not hide the others.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class LessonTests : HomeTest
{
    [Fact]
    public void EveryLessonBeginsWithItsFeatureAndLeadsToItsEndByTheButtonsThatItPointsAt()
    {
        MeetTheServer();
        Await(new Reach(12).Give(), 60);
        FestivalStage.Open();
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        var lessons = DBHelper.GetList<DBTutorial>();
        // With every lesson marked as opened, the one that Forget clears in the loop is the one
        // left to begin.
        foreach (var lesson in lessons) TutorialMgr.SetTutorialOpened(lesson.name_code);
        QLGameLog.ENABLE_EVENTS = lessons.Select(Completion).ToHashSet();
        GoHome();
        TurnOffersAway();

        var bot = new Bot();
        HashSet<string> hidden = [];
        foreach (var lesson in lessons)
        {
            Forget(Enum.Parse<GameFeature>(lesson.name_code));
            GoHome(SceneConfig.SCENE_SPLASH);
            if (lesson.name_code is nameof(GameFeature.EquipPet) or nameof(GameFeature.TrainingPet)) PopupPet.Open();

            bool hasBegun = false;
            // IsRunning is also false before the lesson starts, so hasBegun keeps the loop from
            // ending too early. Running out of the 30 seconds fails nothing here; the missing
            // completion event shows up in the last assertion.
            for (float until = Clock.RealTime + 30; Clock.RealTime < until && !(hasBegun && !TutorialMgr.IsRunning); Frames(1))
            {
                bot.Act();
                hasBegun |= TutorialMgr.IsRunning;
                if (WordsBelowSkip()) hidden.Add($"{lesson.name_code}: {Words(SceneObject.FindActive("txtTutorialText"))[0]}");
            }

            // The page behind the last button may have to ask the server, and must not come up over the next lesson.
            Seconds(1);
            TutorialMgr.Skip();
            SeeThrough(() => PopupManager.Top is not PopupChestOpen2);
            TurnOffersAway();
        }
        // The journal has to be written out before its file is read, or the latest events could be
        // missing from the text.
        EventJournal.Flush();
        string log = File.ReadAllText(Path.Combine(Folders.Data, EventJournal.FileName));
        Assert.Empty(hidden);
        // The quotes belong to the search: without them, the completion of lesson 1 would also be
        // found in that of lesson 12.
        Assert.Empty(lessons.Where(lesson => !log.Contains($"\"{Completion(lesson)}\"")).Select(lesson => lesson.name_code));
    }

    [Fact]
    public void ALessonThatWaitsForAChestBeginsWhenAllThatItBroughtHasBeenSeen()
    {
        GoHome();
        TurnOffersAway();
        var lesson = DBHelper.GetTutorialByNameCode("Shop")!;
        // The trigger carries the player's present level, so at level 3 the lesson waits for
        // chest_to_home_3.
        lesson.trigger = $"chest_to_home_{Data.level}";
        DBService.getInstance().UpdateItem(lesson);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);

        Present("");
        Assert.False(TutorialMgr.IsRunning);
        Present("ChestGold");
        PlayUntil(() => TutorialMgr.IsRunning, 2);

        // Runs one reward show to its end and checks at the level-up popup, halfway through, that
        // the lesson has not cut in.
        void Present(string chest)
        {
            var find = new BaseRewardData { gold = 5, is_next_level = true };
            var seen = new RewardShower(find) { animChest = chest }.ShowReward();
            SeeThrough(() => PopupManager.Top is PopupPlayerLevelUp);
            Assert.False(TutorialMgr.IsRunning);
            SeeThrough(() => seen.IsCompleted);
        }
    }

    /// <summary>
    /// False as well when the text or the skip button is not on screen, since either null ends the
    /// pattern.
    /// </summary>
    static bool WordsBelowSkip() => SceneObject.FindActive("txtTutorialText")?.Parent is { } bubble
        && SceneObject.FindActive("btnSkip")?.Get<Rect>() is { } skip && skip.CanvasArea.Overlaps(bubble.GetOrAdd<Rect>().CanvasArea);

    /// <summary>Has the feature open anew, for a player who can do what its lesson teaches.</summary>
    static void Forget(GameFeature feature)
    {
        State.list_features_unlock.Remove($"{feature}");
        UserData.SetDataInt($"tut_{feature}", 0);
        var runs = State.GetGamePlayCount(GameMode.StoryMode, 1);
        // The chapter chest lesson gets a record of one win and no loss, the story lesson one loss
        // and no win; for other features the counts stay as they are.
        if (feature == GameFeature.ChapterChest) (runs.m_WinCount, runs.m_LoseCount) = (1, 0);
        if (feature == GameFeature.PlayStory) (runs.m_WinCount, runs.m_LoseCount) = (0, 1);
        // Needs at least one piece to be worn, because the first of the list is taken off.
        if (feature == GameFeature.Loadout) APIHelper.DoUnEquip(HeroUtils.GetListEquipedEquipments()[0]);
        if (feature == GameFeature.EquipPet && DBHelper.GetPetModelByUid(DBHelper.GetPlayerEquipment().pet_main) is { } pet)
            APIHelper.DoUnEquipPet(pet);
    }

    static string Completion(DBTutorial lesson) => QLGameLogCode.tutorial_complete_ + lesson.tutorialId;
}
