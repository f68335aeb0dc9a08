/*
 * Checks when the features of the home open, how they are announced, and what their doors, links
 * and shop hints lead to. Most tests set the player's progress with Reach and then ask
 * GameFeaturesUtils or walk through the home's doors. Earning a feature and opening it are two
 * steps: progress puts it on the list of new unlocks, and SetUnlockFeature marks it as opened.
 * Tests that need a fully opened home therefore call Reach with high values first and then mark
 * all of GameFeaturesUtils.Announced.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Social;
using Gildrun.UI;
using static Gildrun.Data.GameFeature;

namespace Gildrun.Tests;

public sealed class GateTests : HomeTest
{
    /// <summary>
    /// Rows differ by small steps, so that a moved threshold shows. At level 2 in world 1, for
    /// example, one lost fight earns PlayStory, while two lost fights earn Shop in its place.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 0, 0, "")]
    [InlineData(1, 1, 0, 1, "PlayStory")]
    [InlineData(2, 1, 0, 1, "Talent PlayStory")]
    [InlineData(2, 2, 1, 0, "Talent ChapterChest Shop")]
    [InlineData(2, 1, 0, 2, "Talent Shop")]
    [InlineData(2, 2, 1, 2, "Talent Shop FirstDailyRuby DailyReward")]
    [InlineData(3, 1, 0, 0, "Talent Patrol")]
    [InlineData(3, 2, 1, 4, "Talent DailyMission Shop BeginnerChallenge FirstDailyRuby DailyReward Patrol DailyEvent")]
    [InlineData(4, 3, 0, 0, "Talent Patrol BattlePass DailyEvent TimeTrial")]
    [InlineData(1, 4, 0, 0, "Pet")]
    [InlineData(1, 5, 0, 0, "Pet Arena")]
    public void ProgressEarnsItsFeaturesInTheOrderOfTheirAnnouncements(int level, int bestWorld, int won, int lost, string earned)
    {
        Reach(level, bestWorld, won, lost);

        // The joined string compares the order as well as the content. Loadout is taken out first,
        // so these rows say nothing about it.
        Assert.Equal(earned, string.Join(' ', GameFeaturesUtils.GetListNewFeatureUnlock().Except([Loadout])));
    }

    [Theory]
    [InlineData(ChallengeMode, 1, 3)]
    [InlineData(BossRaid, 1, 4)]
    [InlineData(GoldMine, 3, 1)]
    [InlineData(QuickPatrol, 4, 1)]
    [InlineData(InviteFriend, 10, 4)]
    public void SomeFeaturesOpenWithTheirConditionAndNoSooner(GameFeature feature, int level, int bestWorld)
    {
        Reach(level, bestWorld);
        Assert.True(GameFeaturesUtils.IsUnlockedFeature(feature));

        // Takes one level away, then one world. A value of 1 in the row means that this side is no
        // condition, so the feature must stay open: BossRaid (1, 4) is still open at level 0 but
        // closed at world 3. InviteFriend (10, 4) needs both and closes either way.
        Reach(level - 1, bestWorld);
        Assert.Equal(level == 1, GameFeaturesUtils.IsUnlockedFeature(feature));
        Reach(level, bestWorld - 1);
        Assert.Equal(bestWorld == 1, GameFeaturesUtils.IsUnlockedFeature(feature));
    }

    [Fact]
    public void AnEarnedFeatureOpensWithItsMarkAndBringsItsSections()
    {
        // This progress has earned Shop, but it is not marked yet, so the ShopOffer section inside
        // it is still closed. The mark opens the section and takes Shop off the list of new
        // unlocks.
        Reach(2, 2, won: 1);
        Assert.False(GameFeaturesUtils.IsUnlockedFeature(ShopOffer));

        GameFeaturesUtils.SetUnlockFeature(Shop);

        Assert.True(GameFeaturesUtils.IsUnlockedFeature(ShopOffer));
        Assert.DoesNotContain(Shop, GameFeaturesUtils.GetListNewFeatureUnlock());
    }

    [Fact]
    public void WhoIsShortIsLedToWhatOpensWithoutAnAnnouncementAndToScrappingOnceGearLiesInHisBag()
    {
        Reach(2, 2, lost: 1);
        var staff = Some(DBHelper.GetEquipmentByNameCode("MagicStaff"));
        Outfit.Wear(staff, (int)ItemRarity.Common);
        // World 2 is reached but nothing was marked with SetUnlockFeature, so ChapterChest counts
        // here by its condition alone.
        Assert.Contains(ChapterChest, WaysTo(RewardType.gold));
        Assert.DoesNotContain(ScrapEquipment, WaysTo(RewardType.material));

        // This second Wear is all that happens between the two checks on scrapping, so it alone
        // turns ScrapEquipment into a way to get material.
        Outfit.Wear(staff, (int)ItemRarity.Rare);
        Assert.Contains(ScrapEquipment, WaysTo(RewardType.material));

        static List<GameFeature> WaysTo(RewardType missing) =>
            GameFeaturesUtils.FindFeatureToGetReward(missing).FindAll(Meta.Shop.ItemHowToGet.LeadsSomewhere);
    }

    [Fact]
    public void WhoIsShortReadsOfEverySmallShopThatHeCanEnter()
    {
        Reach(99, 40, won: 9);
        foreach (var feature in GameFeaturesUtils.Announced) GameFeaturesUtils.SetUnlockFeature(feature);
        Assert.Equal(["Pet wagon", "Arena shop"], Shops());

        // Joining a clan is the one change, and it must add one shop without disturbing the order
        // of the others.
        State.clan_data = new() { is_joined_clan = 1 };
        Assert.Equal(["Pet wagon", "Clan shop", "Arena shop"], Shops());

        static IEnumerable<string> Shops()
        {
            var popup = Meta.Shop.PopupNotEnoughResource.getInstance();
            popup.Show(1, RewardType.pet_evolve_material);
            // Intersect keeps the order in which the popup shows its words. The plain "Shop" is in
            // the list though no check expects it, so a line for it would fail the test.
            return Words(popup.Object).Intersect(["Pet wagon", "Clan shop", "Arena shop", "Shop"]);
        }
    }

    [Fact]
    public void AFeatureOpensByItsConditionOrIsAnnouncedSomewhere()
    {
        Reach(99, 40, won: 9);
        Outfit.Wear(Some(DBHelper.GetEquipmentByNameCode("MagicStaff")), (int)ItemRarity.Common);
        foreach (var feature in GameFeaturesUtils.Announced) GameFeaturesUtils.SetUnlockFeature(feature);

        // The meadow announces the last two, and behind the first there is nothing.
        Assert.Equal([None, SpecialDiscount, EquipPet, TrainingPet], Enum.GetValues<GameFeature>().OrderBy(feature => (int)feature).Where(feature =>
            !GameFeaturesUtils.IsUnlockedFeature(feature) && HomeDoors.Of(feature) is not { Ungated: true }));
    }

    /// <summary>What opens there by itself, or pays, would else be a game of its own beside that of his other devices.</summary>
    [Fact]
    public void WhoOnlyLooksBehindTheDoorsHasDoneNothing()
    {
        Reach(99, 40, won: 9);
        foreach (var feature in GameFeaturesUtils.Announced) GameFeaturesUtils.SetUnlockFeature(feature);
        MeetTheServer();
        // Empty stamina with a start time a day back gives the home something to refill, which
        // must not count as a deed of the player either.
        Data.stamina.value = 0;
        Data.stamina.start_time = Clock.UtcNow.AddDays(-1);
        List<string> deeds = [];
        // Works on a copy of the door list, so the loop does not depend on what opening a door
        // does to it.
        foreach (var door in HomeDoors.All.ToList())
        {
            // Read before GoHome, so a change of the saved state caused by arriving is charged to
            // this door as well. Names are collected rather than asserted at once, so a failure
            // shows all the doors concerned.
            long revision = State.revision;
            GoHome();
            door.Open();
            Seconds(5);
            if (State.revision != revision) deeds.Add(door.Name);
        }
        Assert.Empty(deeds);
    }

    [Fact]
    public void ALockedTabSaysWhenItOpens()
    {
        GoHome();
        Press("BtnChallengeMode");
        Assert.Equal("Trials open after chapter 2.", Toast.instance?.Text);
        Assert.Equal(SceneHome.HomeSubScreen.Battle, Hub.m_CurHomeSubScreen);

        // World 3 means that chapter 2 is done, which is the condition named by the toast. The tab
        // can then be the one the home starts on.
        Reach(1, 3);
        GoHome(toTab: "trials");
        Assert.Equal(SceneHome.HomeSubScreen.Challenge, Hub.m_CurHomeSubScreen);
        Press("BtnBattle");
        Assert.NotNull(Shown("btnStart"));
    }

    [Theory]
    [InlineData(InviteFriend, typeof(PopupReferFriend))]
    [InlineData(DailyEvent, typeof(PopupDailyEvent))]
    [InlineData(GoldMine, typeof(PopupDailyEvent))]
    [InlineData(BossRaid, typeof(PopupDailyEvent))]
    [InlineData(GameFeature.EndlessMode, typeof(PopupDailyEvent))]
    [InlineData(Monopoly, typeof(PopupMonopoly))]
    [InlineData(WhackAMole, typeof(PopupWhackAMole))]
    [InlineData(BounceWick, typeof(PopupBounceWick))]
    [InlineData(Graveyard, typeof(PopupGraveyard))]
    public void ALinkOpensWhatItNamesAlsoToANewcomer(GameFeature feature, Type popup)
    {
        // No Reach call here: the link has to work with the progress of a fresh player, and a
        // toast would mean that he was turned away. The toast's text serves as the failure
        // message.
        MeetTheServer();
        GoHome();
        Hub.OnActiveDeeplink(feature);
        Seconds(2);

        Assert.Contains(PopupManager.Showing, shown => shown.GetType() == popup);
        Assert.False(Toast.IsOpen, Toast.instance?.Text);
    }

    [Theory]
    [InlineData("BtnShop", "Shop")]
    [InlineData("btnDailyReward", "DailyReward")]
    public void ALockWhoseConditionIsMetOpensAtOnce(string door, string feature)
    {
        // The home is entered before the progress is set, so the door was built locked and its
        // condition is met only afterwards. Pressing it must bring the announcement and no other
        // popup.
        GoHome();
        Reach(2, 2, won: 1, lost: 4);
        // The door may have no room on the screen and then lies behind btnMore.
        if (Shown(door) is null) Press("btnMore");
        Press(door);

        Assert.True(PopupUnlockNewFeature.IsOpen && PopupManager.Showing.Count == 1);
        SeeThrough(() => GameFeaturesUtils.IsUnlockedFeature(Enum.Parse<GameFeature>(feature)));
    }

    [Fact]
    public void EveryDoorThatCanBeSeenHasItsPictureAndItsWords()
    {
        foreach (var door in HomeDoors.All.Where(door => door.Place != DoorPlace.Behind))
        {
            Assert.True(GameUtils.LoadImage(door.Icon) is not null, door.Icon);
            Assert.True(LanguageUtils.FindTerm(door.Caption) is not null, door.Caption);
        }
    }

    [Fact]
    public void TheRightColumnHoldsFiveAndMoreCallsForTheRest()
    {
        // With BeginnerChallenge these are six features for a column of five, so one has to move
        // behind btnMore; the checks expect it to be FirstPurchaseReward.
        GameFeature[] sleepers = [DailyReward, MonthlyCard, PiggyBank, GrowthFund, FirstPurchaseReward];
        int asked = 0, entered = 0;
        foreach (var feature in sleepers.Append(BeginnerChallenge))
        {
            // Replaces what the door does with counters. The badge returns the raised counter,
            // which is never zero, so these doors all call and btnMore must show "!" for the
            // hidden one.
            Change(HomeDoors.Of(feature), door => door with { Open = () => entered++, Badge = () => ++asked });
            GameFeaturesUtils.SetUnlockFeature(feature);
        }
        GoHome();

        Assert.NotNull(Shown("btnGrowthFund"));
        Assert.Null(Shown("btnFirstPurchaseReward"));
        Assert.Contains("!", Words(Shown("btnMore")?.Object));
        int askedOnArrival = asked;
        Seconds(3);
        // Three seconds of standing still must not ask for the badges again; they are counted on
        // arrival, not frame by frame.
        Assert.Equal(askedOnArrival, asked);

        // Forgets whatever was opened on arrival, so that the 1 below belongs to the press alone.
        entered = 0;
        Press("btnMore");
        Press("btnFirstPurchaseReward");
        Assert.Equal((1, false), (entered, PopupMore.IsOpen));
    }

    /// <summary>
    /// Overwrites the progress instead of adding to it, so a later call can also take progress
    /// back, and omitted fights become zero. The number of story fights is kept as won plus lost,
    /// in step with the record of wins and losses: won 1 and lost 4 give 5.
    /// </summary>
    static void Reach(int level, int bestWorld, int won = 0, int lost = 0)
    {
        Data.level = level;
        UserData.SetBestWorld(bestWorld);
        UserData.SetDataInt(UserData.PLAY_STORY_MODE_COUNT, won + lost);
        var record = State.GetGamePlayCount(GameMode.StoryMode, 1);
        record.m_WinCount = won;
        record.m_LoseCount = lost;
    }
}
