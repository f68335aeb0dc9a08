/*
 * Checks the testers' panel: who can open it, that its commands change the save and queue an
 * update for the server, and that its button and switches leave the rest of the game alone.
 * Commands are called directly on the panel, while the results are read from the saved state and
 * from the queue of update tasks. Because that queue collects tasks from everything that happens,
 * a test empties it with ForgetQueue just before the step whose effect it wants to see.
 */
using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.Testers;
using Gildrun.Net;

namespace Gildrun.Tests;

public sealed class TestPanelTests : HomeTest
{
    /// <summary>
    /// Asked for anew at each use, so that after KillAndStart it leads to the panel of the
    /// restarted game.
    /// </summary>
    static UITestGame Panel => UITestGame.getInstance();

    /// <summary>
    /// Without the tester's mark, none of the three ways in may open anything or switch a mode on.
    /// With it, copying the ID opens the panel and sets both modes; a click on the avatar then
    /// hides it and ends the test mode, but the cheat mode stays on.
    /// </summary>
    [Fact]
    public void NobodyElseGetsIn()
    {
        GoHome();
        Press("btnSettings");
        Press("btnCopyID");
        CheckIsTesterController.OnClickAva();
        UITestInGame.TryOpen();
        Assert.False(UITestGame.IsShown || UITestInGame.IsOpen || Constants.CHEAT_MODE || Constants.TEST_MODE);

        State.is_tester = 1;
        Press("btnCopyID");
        Assert.True(UITestGame.IsShown && Constants.TEST_MODE && Constants.CHEAT_MODE);
        CheckIsTesterController.OnClickAva();
        Assert.False(UITestGame.IsShown || Constants.TEST_MODE);
        Assert.True(Constants.CHEAT_MODE);
    }

    /// <summary>
    /// Half the parent less half the button leaves 280 to each side and 460 up and down. From
    /// (-150, 100) the left edge is 130 away and the top 360, so only x moves. From (-150, 560) the
    /// top is already passed, so y comes back to 460. The exact middle goes to the right, and a
    /// point beyond two edges ends in the corner.
    /// </summary>
    [Theory]
    [InlineData(-150, 100, -280, 100)]
    [InlineData(-150, 560, -150, 460)]
    [InlineData(0, 0, 280, 0)]
    [InlineData(310, -495, 280, -460)]
    [InlineData(-900, 470, -280, 460)]
    public void TheButtonGoesToTheNearestEdge(float x, float y, float atX, float atY) => Assert.Equal(
        new Vector2(atX, atY), DragableUI.AtNearestEdge(new Vector2(x, y), halfSize: new Vector2(40), halfParent: new Vector2(320, 500)));

    [Fact]
    public void WhatIsGivenReachesTheServer()
    {
        MeetTheServer();
        Panel.OnClickTestGetEquipments();
        Panel.OnClickTestGetPets();
        Panel.OnClickUnlockAllHeroes();
        Panel.OnClickGetAllTalent();
        Panel.OnClickGetAllMaterial();

        Assert.Equal(DBHelper.GetListEquipment().Count, DBHelper.GetListPlayerEquipmentItems().Count(item => item.m_Rarity == (int)ItemRarity.Epic));
        Assert.Equal(DBHelper.GetListHeroConfigs().Count, DBHelper.GetListPlayerHeros().Count);
        Assert.Equal(1000, State.material["belt"]);
        var talents = DBHelper.GetList<DBUpgrade>().GroupBy(row => row.upgrade_name).ToList();
        // A talent has one row per level, so the highest level in its group is what the command
        // must have reached.
        Assert.All(talents, rows => Assert.Equal(rows.Max(row => row.level), DBHelper.GetPlayerUpgrade(rows.Key)?.level));
        // The number of upgrades is one below the sum of the top levels: two talents ending at 5
        // and 3 would give 7.
        Assert.Equal(talents.Sum(rows => rows.Max(row => row.level)) - 1, UserData.GetUpgradeNumber());
    }

    [Fact]
    public void EachCommandChangesTheSaveAndTellsTheServer()
    {
        GoHome();
        State.SetUnlockedFeature(GameFeature.DailyChallenge);
        // An entry that no shop table has. The reset of the daily deals must drop it, since their
        // keys are compared with the configured ones as a whole.
        State.shop_daily_item["gone"] = new();
        (string Name, Action Before, Action Command, Func<bool> Holds)[] commands =
        [
            ("purchases", () => State.usd_spent = 5, Panel.OnClickResetIAPData, () => State.usd_spent == 0),
            ("challenge", () => State.daily_challenge_cleared = 2, Panel.OnClickResetDailyChallenge, () => State.daily_challenge_cleared == 0),
            ("big ad", () => State.GetAdRewards().current_level_big_reward = 4, Panel.OnClickResetBigAdReward,
                () => State.GetAdRewards().current_level_big_reward == 1),
            ("ads for gear", () => State.ad_equipment_s_watched = State.ad_equipment_s_claimed = 3, Panel.OnClickResetAdClaimSEquipment,
                () => State.ad_equipment_s_watched + State.ad_equipment_s_claimed == 0),
            ("hired", () => State.hire_hero_time = 3, Panel.OnClickResetHireHero, () => State.hire_hero_time == 0),
            ("ad hero", () => State.offer_ad_hero_used.Add("Ninja"), Panel.OnClickResetAdHero, () => State.offer_ad_hero_used.Count == 0),
            ("deals", () => { }, Panel.OnClickResetDailyDeals, () => State.shop_daily_item.Keys.Order()
                .SequenceEqual(DBHelper.GetListShopItemsByCategory(ShopCategory.Daily).Select(row => row.name_code).Order())),
            ("patrol", () => State.patrol_data.quick_patrol_time_ad = 2, Panel.OnClickResetQuickPatrol,
                () => State.patrol_data.quick_patrol_time_ad == 0),
            ("arena shop", () => State.list_arena_shop_purchase["x"] = 1, Panel.OnClickResetArenaShop,
                () => State.list_arena_shop_purchase.Count == 0),
            ("arena reward", () => UserData.SetDataString("arena_daily_reward_claim", "x"), Panel.OnClickResetArenaDailyReward,
                () => UserData.GetDataString("arena_daily_reward_claim") == ""),
            ("chapters", () => { }, Panel.OnClickUnlockAndClearAllLevel, () => UserData.GetBestWorld() == DBHelper.GetConfigInt("max_world", 42) + 1),
            ("mythical gear", () => { }, Panel.OnClickTestGetEquipmentsMythical,
                () => DBHelper.GetListPlayerEquipmentItems().Count(item => item.m_Rarity == (int)ItemRarity.Mythical)
                    == DBHelper.GetListEquipment().Count),
            ("heroes", () => { }, Panel.OnClickUnlockAllHeroes, () => DBHelper.GetListPlayerHeros().Count == DBHelper.GetListHeroConfigs().Count),
        ];
        foreach (var (name, before, command, holds) in commands)
        {
            before();
            // Emptied after the preparation and before the command, so a task found afterwards can
            // only come from the command.
            ForgetQueue();
            command();
            Assert.True(holds(), name);
            Assert.True(Queued().Contains(TaskConstant.TASK_UPDATE_GAME_DATA), $"the server hears nothing of: {name}");
        }

        // All heroes are owned since the last row of the table, so a second unlocking changes
        // nothing and must not queue an update either.
        ForgetQueue();
        Panel.OnClickUnlockAllHeroes();
        Assert.Empty(Queued());
    }

    [Fact]
    public void EveryValueIsSetStoredAndSent()
    {
        GoHome();
        var editor = Panel.Object.GetAllInChildren<UITestGameData>(includeHidden: true).Single();
        // Values without a getter can't be compared, and those that add to a stock don't end at
        // the number entered, so both kinds are left out.
        foreach (var value in editor.Values().Where(value => value is { Get: not null, Adds: false }))
        {
            ForgetQueue();
            // One more than the present value, so that setting it is a real change and not a
            // repetition that might queue nothing.
            long wanted = value.Get!() + 1;
            editor.Set(value, (int)wanted);
            // The caption stands on both sides only to name the value in the message of a failure.
            Assert.Equal((value.Caption, wanted), (value.Caption, value.Get!()));
            Assert.Contains(TaskConstant.TASK_UPDATE_GAME_DATA, Queued());
        }
        var values = editor.Values().FindAll(value => value is { Get: not null, Adds: false });
        // Read after the whole loop, so the list holds the final state even where one setting has
        // moved another. After the restart the same getters must find it again, which proves that
        // it was stored.
        var set = values.ConvertAll(value => (value.Caption, value.Get!()));
        KillAndStart();
        Assert.Equal(set, values.ConvertAll(value => (value.Caption, value.Get!())));

        // No table knows these.
        editor = Panel.Object.GetAllInChildren<UITestGameData>(includeHidden: true).Single();
        // Level and best chapter are limited by the editor itself: the largest int must come down
        // to something from 2 to 1000, and -5 must come up to 1.
        foreach (var value in editor.Values()
            .Where(value => value.Caption == Texts.Of("Tester/level") || value.Caption == Texts.Of("Tester/best_chapter")))
        {
            editor.Set(value, int.MaxValue);
            Assert.InRange(value.Get!(), 2, 1000);
            editor.Set(value, -5);
            Assert.Equal(1, value.Get!());
        }
    }

    [Fact]
    public void ClosedItIsNotInTheWayAndADragDoesNotOpenIt()
    {
        GoHome();
        Panel.Show();
        Panel.OnShowLog(true);
        Panel.Expand();
        Seconds(0.2f);
        Panel.Collapse();
        Seconds(0.2f);
        // The start button has to be reachable by the pointer again, so neither the panel nor its
        // log may still cover it once collapsed.
        Assert.True(Canvas.Reaches(Shown(Tour.StartButton)!.Rect));

        var button = Panel.Object.FindBelow("m_PanelCollapse")!.Get<Rect>()!;
        var (from, to) = (button.CanvasCenter, new Vector2(-200, 50));
        Controls.PressPointer(from);
        Frames(2);
        // The pointer moves between press and release, which makes this a drag and not a click.
        // Frames pass in between so that each step is seen on its own.
        Controls.MovePointer(to);
        Frames(2);
        Controls.ReleasePointer(to);
        Seconds(0.5f);
        Assert.True(button.IsLive);
        // Dropped at x = -200, nearest to the left, the button slides to that edge and its centre
        // stops 42 inside it. The height of the drop is kept, and a button that is still live
        // shows that the panel did not open.
        Assert.Equal((-Canvas.ViewSize.X / 2 + 42, to.Y), (button.CanvasCenter.X, button.CanvasCenter.Y));
    }

    [Fact]
    public void OpeningEveryFeatureStoresNothing()
    {
        GoHome();
        // Kept as text, so that a later change inside the same list can't change what it is
        // compared with.
        string before = Json.Write(State.list_features_unlock);
        // Pet must be locked at the start, otherwise switching everything on and off again would
        // show no difference.
        Assert.False(GameFeaturesUtils.IsUnlockedFeature(GameFeature.Pet));
        Panel.OnEnableAllFeatures(true);
        Seconds(2);
        Assert.All(Enum.GetValues<GameFeature>(), feature => Assert.True(GameFeaturesUtils.IsUnlockedFeature(feature)));
        Panel.OnEnableAllFeatures(false);
        Assert.False(GameFeaturesUtils.IsUnlockedFeature(GameFeature.Pet));
        Assert.Equal(before, Json.Write(State.list_features_unlock));
    }

    [Fact]
    public void ARunThatCannotBeReadLeavesTheSavedOneAlone()
    {
        GoHome();
        GamePlayerPrefs.SaveCurMissionStats("{\"own\":1}");
        // The closing brace is missing, so the text can't be parsed. The run saved before must
        // survive the attempt to play this one.
        Panel.Object.FindBelow("m_EdtProgressInGame")!.Get<TextField>()!.Text = "{\"broken\"";
        Panel.OnClickPlaySavedGameStrings();

        Assert.Equal("{\"own\":1}", GamePlayerPrefs.GetCurMissionStats());
    }

    /// <summary>
    /// Deletes every stored update task by its id, so that the queue shows only what is added from
    /// then on.
    /// </summary>
    static void ForgetQueue() =>
        DBService.getInstance().DeleteMultiple<DBUpdateTask>(DBService.getInstance().GetList<DBUpdateTask>().Select(task => task.id));
}
