using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Quest rows, tracks of chests, rankings and rules.</summary>
public sealed class RowBlockTests : PointerTest
{
    readonly List<string> m_Done = [];

    [Theory]
    [InlineData(1, false, "", "Claim", "")]
    [InlineData(1, false, "go", "Go", "go")]
    [InlineData(1, false, "go shortcut", "Go Skip", "go shortcut")]
    [InlineData(1, false, "shortcut again", "Skip", "shortcut")]
    [InlineData(7, false, "go shortcut again", "Claim", "claim")]
    [InlineData(7, true, "go shortcut again", "×2", "again")]
    [InlineData(7, true, "go shortcut", "", "")]
    public void AReusedQuestRowHasOnlyTheButtonsOfItsState(int progress, bool isClaimed, string offers, string captions, string done)
    {
        var row = InDialog<QuestCell>("<QuestCell/>");
        row.Show(new QuestLine("Before", 0, 1, false) { Go = Note("stale"), Shortcut = Sells("stale") });
        row.Show(new QuestLine("Play", progress, 3, isClaimed)
        {
            Claim = _ => Note("claim")(),
            Go = offers.Contains("go") ? Note("go") : null,
            Shortcut = offers.Contains("shortcut") ? Sells("shortcut") : null,
            Again = offers.Contains("again") ? Sells("again") : null,
        });
        Frames();
        var buttons = row.Object.GetAllInChildren<Button>();

        Assert.Equal(captions, string.Join(' ', buttons.Select(button => button.Object.GetInChildren<Label>()?.Text)));
        Assert.Equal($"{Math.Min(progress, 3)}/3", row.Object.GetInChildren<ProgressBar>()?.Caption?.Text);
        Assert.Empty(ScreenFaults.Of(row.Object));
        buttons.ForEach(Click);
        Assert.Equal(done, string.Join(' ', m_Done));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoClaimsByOnePressTooManyIsNotThrownOutByTheNextQuest(bool byKeys)
    {
        var row = InDialog<QuestCell>("<QuestCell/>");
        row.Show(new QuestLine("Claimed", 1, 1, false)
        {
            Claim = _ =>
            {
                Note("claim")();
                row.Show(new QuestLine("Next", 0, 1, false) { Go = Note("go") });
            },
        });
        Seconds(1);
        var button = Assert.Single(row.Object.GetAllInChildren<Button>());
        Controls.MovePointer(button.Rect.CanvasCenter);
        Seconds(1);
        if (byKeys) Tap(Key.Down);
        for (int press = 0; press < 5; press++) Press(0.5f);
        Assert.Equal(["claim"], m_Done);

        Seconds(0.9f);
        if (byKeys) Tap(Key.Down);
        Press(0);
        Assert.Equal(["claim", "go"], m_Done);

        void Press(float rest)
        {
            if (byKeys) Tap(Key.Enter);
            else Controls.Click(button.Rect.CanvasCenter);
            Frames(2);
            Seconds(rest);
        }
    }

    [Fact]
    public void KeysAloneShowAllThatAQuestPays()
    {
        var row = InDialog<QuestCell>("<QuestCell/>");
        row.Show(new QuestLine("Play", 0, 1, false) { Rewards = new OfferData { gold = 5, ruby = 2 } });
        Frames();

        foreach (var key in new[] { Key.Left, Key.Left, Key.Enter }) Tap(key);

        Assert.True(PopupTooltipItemReward.IsOpen);

        // Past the second reward the bubble closes, and is still seen for a moment.
        Seconds(0.5f);
        foreach (var key in new[] { Key.Right, Key.Right, Key.Right }) Tap(key);
        Assert.False(PopupTooltipItemReward.IsOpen);
        Assert.Equal("m_BtnMain", Focus.Selected?.Object.Name);
    }

    [Fact]
    public void AFeaturesOwnCellStandsOnTheBlockAndItsScreenHearsOfTabs()
    {
        var screen = InDialog<QuestScreen>("""
            <Rect type="QuestScreen">
              <Tabs y="300" onTabSelected="ShowTab"><Tab/><Tab/></Tabs>
              <Column name="m_Quests"><QuestCell type="OwnQuestCell" active="false"/></Column>
            </Rect>
            """);
        Click(screen.Object.GetInChildren<ButtonTabHolder>()![1]);

        Assert.Equal(["Tab 1", "1/5", "Claim"], Words(Assert.Single(screen.Object.GetAllInChildren<QuestCell>())));
    }

    [Fact]
    public void WhatCanBeTakenComesFirstAndWhatIsDoneLast()
    {
        QuestLine[] lines =
        [
            new("done", 1, 1, true), new("open", 0, 1, false), new("ready", 1, 1, false), new("done too", 1, 1, true),
            new("again", 1, 1, true) { Again = Sells("") }, new("open too", 0, 1, false),
        ];

        Assert.Equal(
            ["ready", "open", "open too", "again", "done", "done too"], QuestLine.InOrder(lines, line => line).Select(line => line.Text));
    }

    [Theory]
    [InlineData(0, 0, false, 0f)]
    [InlineData(10, 0, false, 0.25f)]
    [InlineData(60, 0, false, 0.625f)]
    [InlineData(60, 0, true, 0.5f)]
    [InlineData(8, 6, false, 0.125f)]
    [InlineData(2, 6, false, 0f)]
    [InlineData(5000, 0, false, 1f)]
    public void TheBarMeetsEachChestAtItsPointsHoweverUnevenTheyAre(int points, int from, bool stepped, float filled)
    {
        var track = InDialog<MilestoneTrack>($"""<MilestoneTrack stepped="{stepped}"/>""");
        track.Show(points, [Goal(10), Goal(20), Goal(100), Goal(1000)], from);

        Assert.Equal(filled, track.Object.GetInChildren<ProgressBar>()!.Value, 0.001f);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "20")]
    [InlineData(2, "")]
    public void OnlyAReadyChestIsClaimedAndTheOthersShowWhatIsInThem(int index, string claimed)
    {
        var track = InDialog<MilestoneTrack>("<MilestoneTrack/>");
        track.Show(20, [Goal(10) with { IsTaken = true }, Goal(20) with { ShowsReward = true }, Goal(21)]);
        Frames();
        Assert.Empty(ScreenFaults.Of(track.Object));
        Click(track.Object.GetAllInChildren<TrackChest>()[index].Object.GetInChildren<Button>()!);

        Assert.Equal(claimed, string.Concat(m_Done));
        Assert.Equal(claimed == "", PopupTooltipItemReward.IsOpen);
    }

    [Fact]
    public void ARankingShowsOnlyItsLastAnswerAndOffersAnotherTryAfterAFailure()
    {
        var list = InDialog<RankingList>("<RankingList/>");
        TaskCompletionSource<Ranking?> late = new();
        Queue<Ranking?> answers = new([null, new Ranking([new("2", "<b>Kai", 40)], RankEntry.Unranked with { Name = "Mira" })]);
        list.Load(() => late.Task);
        list.Load(() => Task.FromResult(answers.Dequeue()));
        late.SetResult(new Ranking([new(1, "Other tab", 9)]));
        Frames(2);
        Assert.Empty(list.Object.GetAllInChildren<RankCell>());

        Click(list.Object.FindBelow("m_BtnRetry")!.Get<Button>()!);
        Assert.Equal(["2", Markup.Neutral("<b>Kai"), "40", "-", "Mira", "0"], Words(list));
        Assert.Empty(ScreenFaults.Of(list.Object));

        list.Show(new Ranking([]));
        Frames();
        Assert.StartsWith("Nobody here", Assert.Single(Words(list)));
    }

    [Fact]
    public void RulesTurnByEnterGoRoundAndBeginAtTheFirstLeaf()
    {
        var rules = InDialog<RulesPage>("""<RulesPage><Rules><Rule text="One"/></Rules><Rules><Rule text="Two"/></Rules></RulesPage>""");
        Seconds(0.4f);
        foreach (string leaf in new[] { "Two", "One", "Two" })
        {
            Tap(Key.Enter);
            Assert.Equal([leaf, "Next", "Info"], Words(rules));
        }
        rules.Hide();
        rules.Show();

        Assert.Contains("One", Words(rules));
    }

    static IEnumerable<string> Words(Component below) => below.Object.GetAllInChildren<Label>().Select(label => label.Text);

    Action Note(string what) => () => m_Done.Add(what);

    TrackGoal Goal(int points) => new(points, new OfferData { ruby = 5 }, IsTaken: false, Note($"{points}"));

    Sale Sells(string what) => new(() => Price.Free, _ =>
    {
        m_Done.Add(what);
        return new BaseResponse { success = 1 };
    });
}

public sealed class OwnQuestCell : QuestCell
{
    public void UpdateUI(int tab) => Show(new QuestLine($"Tab {tab}", tab, 5, IsClaimed: false));
}

public sealed class QuestScreen : Component
{
    [Child] Layout m_Quests = null!;

    public void ShowTab(int tab) => m_Quests.SetItems([tab], (OwnQuestCell cell, int number) => cell.UpdateUI(number));
}
