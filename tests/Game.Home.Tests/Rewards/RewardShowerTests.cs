/*
 * Plays the reward pop-ups with keys and clicks against a clock that the test moves, and checks
 * what stands on screen and what the returned task yields. Most tests start the show without
 * awaiting it, let time pass with Seconds or PlayUntil, press something, and call Await last, so
 * that they can also see that the task is still open after a press that must not end it. Page and
 * Find look into the scene anew at each call, so they must be read while the page or the stage
 * they look into is there.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class RewardShowerTests : PointerTest
{
    const string Ok = "btnOk", Ground = "BG", Next = "btnNext", Skip = "btnSkipAll";

    /// <summary>
    /// Three kinds of thing make three single stages before the page. The tests expect them as
    /// rune, gold, ruby, which is not the order in which they are written here.
    /// </summary>
    static BaseRewardData Three => new() { gold = 300, ruby = 20, rune = 2 };

    static List<ItemReward> Page => [.. Part<Grid>("listItems").Object.GetAllInChildren<ItemReward>()];

    static RewardType Find => Part<FindStage>("m_Stage").Cell.data.type;

    [Fact]
    public void TheBackKeyLeadsOnAndPassesNothingOver()
    {
        // With showAllItem false the things come singly before the page that shows them together;
        // left at its default, the other tests go to the OK button without these steps.
        var shown = new RewardShower(Three).ShowReward(showAllItem: false);
        Seconds(1);
        foreach (var kind in (RewardType[])[RewardType.rune, RewardType.gold, RewardType.ruby])
        {
            Assert.Equal(kind, Find);
            Tap(Key.Escape);
        }
        Assert.Equal(3, Page.Count);
        // This press comes as soon as the page is there and must not close it. Only the one after
        // half a second ends the show, so a player in a hurry still sees the page.
        Tap(Key.Escape);
        Assert.False(shown.IsCompleted);
        Seconds(0.5f);
        Tap(Key.Escape);
        Assert.Equal(OpenNextAction.None, Await(shown));
    }

    /// <summary>
    /// Two names share the second clip, and a name that is not known falls back to the first one
    /// instead of failing.
    /// </summary>
    [Theory]
    [InlineData("ChestSilver", "open_chest_1")]
    [InlineData("ChestGold", "open_chest_2")]
    [InlineData("chest_2", "open_chest_2")]
    [InlineData("craft", "open_craft")]
    [InlineData("unheard of", "open_chest_1")]
    public void AChestBurstsFirstAndGivesOneThingATapWhileTheGameStandsStill(string chest, string clip)
    {
        // At scale zero the game's own time stands still, so the whole show must run on unscaled
        // time or the waits below would run out.
        Clock.Scale = 0;
        var shown = new RewardShower(Three) { animChest = chest }.ShowReward(showAllItem: false);
        Seconds(0.5f);
        Assert.Equal(clip, Part<Figure>("chestAnimation").Current().Name);
        // A press while the chest is still bursting brings nothing up at once, but the first thing
        // must then follow within 0.8 seconds.
        Click(Ground);
        Assert.False(Shows("m_Stage") || Shows(Next) || Shows(Ok));

        PlayUntil(() => Shows(Next), mostSeconds: 0.8f);
        foreach (var kind in (RewardType[])[RewardType.rune, RewardType.gold, RewardType.ruby])
        {
            Assert.Equal((kind, false), (Find, Shows(Ok)));
            Click(Next);
        }
        Assert.Equal((3, false), (Page.Count, Shows(Skip)));

        // Whoever presses on and on sees the page all the same; then any press closes it.
        Click(Ground);
        Assert.False(shown.IsCompleted);
        Seconds(0.5f);
        Click(Ground);
        Assert.Equal(OpenNextAction.None, Await(shown));
    }

    /// <summary>He needs 40.</summary>
    [Theory]
    [InlineData(39, false)]
    [InlineData(40, true)]
    [InlineData(60, false)]
    public void TheLastShardsThatAHeroNeededAreFollowedByTheNewsThatHeCanJoin(int held, bool isNews)
    {
        // The held count already includes the 20 shards of the reward. With 40 he had 20 before
        // and has just reached his 40, so there is news; with 39 he is one short; with 60 he had
        // 40 before, so it is no news.
        DBHelper.SetHeroShard("Ninja", held);
        var shown = new RewardShower(new() { shards = { ["Ninja"] = 20 } }).ShowReward();
        PlayUntil(() => Shows(Ok));
        Assert.Null(Toast.instance);
        Click(Ok);
        Await(shown);
        // Without a toast the left side is null, and comparing it with true gives false, which is
        // what the two cases without news expect.
        Assert.Equal(isNews, Toast.instance?.Text.StartsWith("Kumo can join") == true);
    }

    [Fact]
    public void SkippingShowsAllCountedUpAndTwoClaimsSendTheCoinsOnce()
    {
        UIHeader.getInstance().Show();
        var shown = new RewardShower(Three).ShowReward(showAllItem: false);
        PlayUntil(() => Shows(Skip));
        Click(Skip);
        Seconds(1);
        Assert.Equal(["×2", "×300", "×20"], Page.Select(cell => cell.Object.FindBelow("Amount")?.Get<Label>()?.Text));

        // The Escape and the click both claim before the coins are counted, and a third press
        // follows the count. The check for more than zero keeps the comparison from passing with
        // no coins at all.
        Tap(Key.Escape);
        Click(Ok);
        int coins = SceneObject.FindAll<CoinMoveFX>().Count();
        Click(Ok);
        Assert.True(coins > 0 && !shown.IsCompleted);
        Assert.Equal(coins, SceneObject.FindAll<CoinMoveFX>().Count());
        Await(shown);
    }

    [Fact]
    public void WhoClicksOnSeesTheOneThingThatHeHasPaidFor()
    {
        var shown = new RewardShower(new() { equipments = [new() { e_name_code = "Crossbow" }] }).ShowReward(showAllItem: false);
        PlayUntil(() => Shows("m_Stage"));
        float since = Clock.RealTime;
        var place = Part<Button>(Ok).Rect.CanvasCenter;
        // The place is taken once, so the presses go on at the same spot whatever stands there. At
        // about two presses a second the pop-up must last at least 1.5 seconds, yet not hold the
        // player beyond 3.
        for (int press = 0; press < 10 && PopupChestOpen2.IsOpen; press++) Hammer(place, presses: 1, every: 0.5f);
        Assert.True(shown.IsCompleted);
        Assert.InRange(Clock.RealTime - since, 1.5f, 3);
    }

    [Fact]
    public void LevelAndHeroesFollowTheThingsAndASecondRewardWaitsForThemAll()
    {
        List<string> seen = [];
        PopupManager.Shown += popup => seen.Add(popup.GetType().Name);
        var great = new BaseRewardData { gold = 5, is_next_level = true, unlock_heros = [new() { hero_name_code = "Ninja" }] };
        // Both shows start in one expression and neither waits for the other here, so the order
        // has to come from the shower. The first brings three pop-ups (things, level, hero) and
        // the second one, which makes the four of the loop.
        var both = Task.WhenAll(new RewardShower(great).ShowReward(), new RewardShower(new() { ruby = 1 }).ShowReward());
        for (int popup = 1; popup <= 4; popup++)
        {
            Seconds(3);
            // The count equals the round, so no pop-up has come before the one ahead of it was
            // closed, and home stays busy in between.
            Assert.Equal((popup, false), (seen.Count, SceneHome.IsFree));
            Tap(Key.Enter);
        }
        Await(both);
        Assert.Equal([nameof(PopupChestOpen2), nameof(PopupPlayerLevelUp), nameof(PopupUnlockHero2), nameof(PopupChestOpen2)], seen);
        Assert.True(SceneHome.IsFree);
    }

    [Fact]
    public void NothingIsStillFlyingWhenTheNewLevelIsShown()
    {
        _ = new RewardShower(new() { equipments = [new() { e_name_code = "Crossbow" }], is_next_level = true }).ShowReward();
        Seconds(1);
        Click(Ok);
        // Something must be flying at this point, or the empty list at the end would prove
        // nothing.
        Assert.NotEmpty(CountFXManager.getInstance().Object.GetAllInChildren<ItemReward>());
        PlayUntil(() => PopupPlayerLevelUp.IsOpen);
        Assert.Empty(CountFXManager.getInstance().Object.GetAllInChildren<ItemReward>());
    }

    [Theory]
    [InlineData(Ok, OpenNextAction.None, null)]
    [InlineData("btnChange", OpenNextAction.ChangeItem, null)]
    [InlineData("btnAgain", OpenNextAction.None, "ChestGold")]
    public void TheSinglePageAnswersWhereThePlayerGoesNext(string button, OpenNextAction next, string? again)
    {
        string? opened = null;
        var shown = PopupChestOpen.ShowAnimRevealAsync(
            Three, chestType: "ChestGold", showBtnChange: true, openAgain: type => opened = type);
        Assert.False(Shows(button));
        Seconds(2);
        Assert.Equal(3, Page.Count);
        Click(button);
        // The tuple is evaluated from left to right, so the callback's value and the open state
        // are read after the task has ended.
        Assert.Equal((next, again, false), (Await(shown), opened, PopupChestOpen.IsOpen));
    }

    [Fact]
    public void NobodyWaitsForNothingOrForAPopupThatEndedWithItsScene()
    {
        Assert.True(new RewardShower(null).ShowReward().IsCompleted);
        Assert.True(new RewardShower(new()).ShowReward().IsCompleted);
        Assert.True(new RewardShower(Three) { disableChest = true }.ShowReward().IsCompleted);

        // Loading another scene takes the pop-up away without any press; its task must still
        // complete, or whoever awaits it would hang and home would stay busy.
        var shown = new RewardShower(Three).ShowReward();
        Template.Define("Scenes/Empty", "<Object/>");
        Scenes.Load("Empty");
        Await(shown);
        Assert.True(SceneHome.IsFree);
    }

    [Fact]
    public void AHundredThingsScrollAboveTheButtonAndOnlyThoseInViewFly()
    {
        var gear = GachaManager.Repeat(99, () => new DBPlayerEquipmentItem { e_name_code = "Crossbow" });
        var hoard = new BaseRewardData { equipments = gear, gold = 1 };
        var shown = new RewardShower(hoard).ShowReward();
        Seconds(2);
        Assert.Equal(100, Page.Count);
        var flying = Part<RewardPage>("m_Page").CellsThatFly();
        // Of the 99 pieces of gear and one gold only some two dozen fly, and the gold is the last
        // of them.
        Assert.InRange(flying.Count, 21, 25);
        Assert.Equal(RewardType.gold, flying[^1].data.type);
        Click(Ok);
        Await(shown);
    }
}
