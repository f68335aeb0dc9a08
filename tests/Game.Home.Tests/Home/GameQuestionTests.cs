using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The choice between two games of one player, and the question before one of them is deleted.</summary>
public sealed class GameQuestionTests : HomeTest
{
    LinkFBResult? m_Answer;

    public GameQuestionTests()
    {
        GoHome();
        Data.level = 60;
    }

    /// <summary>He comes from a fight, and has not seen yet that the keys choose now.</summary>
    [Theory]
    [InlineData("A", 0.15f)]
    [InlineData("AD", 0.15f)]
    [InlineData("ASDW", 0.25f)]
    [InlineData("AW", 0.4f)]
    [InlineData("A", 0.6f)]
    [InlineData("ADA", 0.4f)]
    public void WhoStillWalksAndHammersDeletesNoGame(string steps, float every)
    {
        Ask();
        bool wasAsked = false;
        for (int press = 0; press < 60; press++)
        {
            var step = Enum.Parse<Key>($"{steps[press % steps.Length]}");
            Controls.Press(step);
            Seconds(every / 2);
            Tap(Key.Enter);
            Seconds(every / 2);
            Controls.Release(step);
            wasAsked |= PopupGiveUp.IsOpen;
            Assert.Null(m_Answer);
        }
        Assert.True(wasAsked);
    }

    [Fact]
    public void OfTwoGamesWithOneNameAndLevelTheQuestionTellsWhichGoesAndArrowsLeadToItsAnswer()
    {
        Ask();
        Press("btnKeepOwn");
        string question = Some(PopupGiveUp.instance).Message;
        Assert.All(["The account's game", "2608", "190546", "Played 2m ago"], fact => Assert.Contains(fact, question));
        Assert.Equal(("Delete", "Back"), (Shown("m_BtnLeft")?.Caption?.Text, Shown("m_BtnRight")?.Caption?.Text));

        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal((false, true), (PopupGiveUp.IsOpen, PopupLinkFB.IsOpen));
        Press("btnKeepOwn");
        Tap(Key.Left);
        Seconds(1);
        Tap(Key.Left);
        Tap(Key.Enter);
        Assert.Equal(LinkFBResult.OverrideServer, m_Answer);
    }

    /// <summary>Here the festival's coins went into a hero's shards, there into a key, and each raised something else.</summary>
    [Fact]
    public void TwoGamesWithTheSamePurseShowWhatEachHasOfTheRestAndTheQuestionNamesWhatGoes()
    {
        DBHelper.AddNewItem(new DBPlayerEquipmentItem { uid = "spare", e_name_code = "Crossbow", rarity = 3, level = 1 });
        State.shards["Ninja"] = 30;
        var theirs = new GearsData
        {
            game_data = Json.Clone(Data),
            player_heros = Json.Clone(DBHelper.GetListPlayerHeros()),
            equipment_items = Json.Clone(DBHelper.GetList<DBPlayerEquipmentItem>()),
            player_upgrades = DBHelper.GetListPlayerUpgrades(),
        };
        theirs.game_data.data.shards["Ninja"] = 10;
        theirs.game_data.data.keys.Increase("gold", 1);
        theirs.game_data.data.season_event_data.season_event_coin += 5;
        theirs.player_heros[0].level += 2;
        theirs.equipment_items.Single(gear => gear.uid == "spare").level = 4;
        Ask(theirs);
        Frames();

        var rows = SceneObject.FindAll<GameDifferenceRow>().Select(row => string.Join('|', Words(row.Object)));
        Assert.Equal(["Lv. 1|Sir Bramble|Lv. 3", "Lv. 1|Crossbow · Epic|Lv. 4", "30|Hero Shard: Kumo|10", "0|Gold Key|1", "0|Festival Coin|5"], rows);
        Press("btnKeepTheirs");
        Assert.Contains("Hero Shard: Kumo · 30", PopupGiveUp.instance?.Message);
    }

    [Fact]
    public void TheArrowsScrollToTheLastDifference()
    {
        for (int piece = 0; piece < 12; piece++) State.shards[$"Hero{piece}"] = piece + 1;
        Ask();
        Seconds(1);
        var seen = new HashSet<string>();
        for (int press = 0; press < 20; press++)
        {
            foreach (var row in SceneObject.FindAll<GameDifferenceRow>().Where(row => row.IsLive)) seen.Add(Words(row.Object)[1]);
            Tap(Key.Down);
            Seconds(0.5f);
        }
        Assert.Equal(GameDifference.From(new()).Select(thing => thing.Name).Order(), seen.Order());
    }

    void Ask(GearsData? holdings = null) => PopupLinkFB.getInstance().Show(
        new LinkFBInfo
        {
            slevel = Data.level,
            sruby = 2608,
            gold = 190546,
            played_at = MyTimeManager.UnixSeconds - 120,
            name = "rosa",
            holdings = holdings ?? new(),
        },
        answer => m_Answer = answer);
}
