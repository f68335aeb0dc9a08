using Gildrun.Core;
using Gildrun.Meta.Home;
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

    void Ask() => PopupLinkFB.getInstance().Show(
        new LinkFBInfo
        {
            slevel = Data.level,
            sruby = 2608,
            gold = 190546,
            played_at = MyTimeManager.UnixSeconds - 120,
            name = "rosa",
            holdings = new(),
            mustAnswer = true,
        },
        answer => m_Answer = answer);
}
