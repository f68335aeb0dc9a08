/*
 * Drives the popup that asks which of two saved games one player keeps, and the confirmation that
 * follows before a game is deleted. Ask opens the popup with a fixed second game and stores
 * whatever it answers in m_Answer, so null there means that nothing is decided yet. One test
 * hammers movement keys and Enter and expects no decision; the other reads the confirmation and
 * decides with the arrow keys.
 */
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
            // Proves that the hammering got as far as the confirmation. Without it the test would
            // also pass if Enter never reached the popup.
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

        // The answer to this first Enter is Back: the confirmation closes and the choice is open
        // again, with nothing deleted.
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

    /// <summary>
    /// The same level as the player's own leaves ruby, gold and time to tell the games apart; 120
    /// seconds ago must read as "Played 2m ago".
    /// </summary>
    void Ask() => PopupLinkFB.getInstance().Show(
        new LinkFBInfo
        {
            slevel = Data.level,
            sruby = 2608,
            gold = 190546,
            played_at = MyTimeManager.UnixSeconds - 120,
            name = "rosa",
            isOnePlayers = true,
        },
        answer => m_Answer = answer);
}
