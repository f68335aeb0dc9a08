using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.MiniEvents;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>Thief thump: a match on its page, and what it pays.</summary>
public sealed class ThiefTests : PointerTest
{
    readonly List<MoleMatch> m_Matches = [];

    public ThiefTests()
    {
        MiniEventSamples.Begin();
        DBHelper.SetUserProperty(PopupWhackAMole.SeenKey, "1");
        Stored.mini_event_whackamole_token = 3;
        PopupWhackAMole.Open();
        Field.onGameOver += m_Matches.Add;
        Frames(60);
    }

    static WhackAMolePlayPanel Panel => PopupWhackAMole.getInstance().whackAMolePlayPanel;
    static MoleHolePlayField Field => Panel.moleHolePlayField;
    static WhackAMoleData Stored => State.mini_event_whackamole_data;

    [Fact]
    public void EveryDeviceStrikesTheSameBlowsForTheSameScore()
    {
        var (mouse, keys, pad) = (PlayWith(InputDevice.Mouse), PlayWith(InputDevice.Keys), PlayWith(InputDevice.Pad));
        Assert.True(mouse.Match.Kills > 5, $"{mouse.Match}");
        Assert.Equal(mouse.Blows, keys.Blows);
        Assert.Equal(mouse.Blows, pad.Blows);
        Assert.Equal((mouse.Match, mouse.Match), (keys.Match, pad.Match));
        Assert.Equal(mouse.Match.Kills * 3, Stored.total_mole_kill);
    }

    [Fact]
    public void AMatchIsPaidWhenTimeIsUpAndThePageStaysUntilThePrizeWasSeen()
    {
        long gold = Data.gold;
        Click(Panel.PlayButton);
        Tap(Key.Escape);
        Assert.Equal((true, 2), (PopupWhackAMole.IsOpen, Stored.mini_event_whackamole_token));

        // Nothing moves while the player is away.
        PlayUntil(() => Field.IsOpen);
        Platform.SetFocus(false);
        Seconds(20);
        Assert.True(Field.IsOpen);
        Platform.SetFocus(true);

        PlayUntil(() => !Field.IsOpen, 20);
        Assert.Equal(gold + 250, Data.gold);
        Tap(Key.Escape);
        PlayUntil(() => Field.IsShowingPrize);
        Tap(Key.Escape);
        Frames(2);
        Assert.Equal((false, true, 1), (Panel.IsPlaying, PopupWhackAMole.IsOpen, m_Matches.Count));
        Tap(Key.Escape);
        Seconds(1);
        Assert.False(PopupWhackAMole.IsOpen);
    }

    /// <summary>In the countdown, amid the match, and while its prize is shown.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(12)]
    [InlineData(22)]
    public void WhoeverClosesTheWindowAmidAMatchIsPaidForItOnce(float after)
    {
        long gold = Data.gold;
        Panel.OnClickPlayButton();
        Seconds(after);
        Platform.Close();
        KillAndStart();
        Assert.Equal((gold + 250, 2), (Data.gold, Stored.mini_event_whackamole_token));
    }

    [Fact]
    public void TheThievesThatWereCaughtBeforeTheWindowClosedAreCounted()
    {
        var bot = new MoleBot(Panel, InputDevice.Mouse);
        Panel.OnClickPlayButton();
        for (float end = Clock.RealTime + 12; Clock.RealTime < end; Frames()) bot.Act();
        Platform.Close();
        KillAndStart();
        Assert.True(Stored.total_mole_kill > 5);
    }

    [Theory]
    [InlineData(0, 250)]
    [InlineData(29, 250)]
    [InlineData(30, 500)]
    [InlineData(99, 750)]
    [InlineData(-5, 250)]
    public void AScoreIsPaidByTheHighestPrizeThatItReached(int score, int gold)
    {
        long before = Data.gold;
        Assert.Equal(1, OfflineLogic.GetSmashPointReward(score, kills: 4, strikes: 0).success);
        Assert.Equal((before + gold, 4), (Data.gold, Stored.total_mole_kill));
    }

    [Fact]
    public void AnAdPaysForOneMatch()
    {
        Stored.mini_event_whackamole_token = 0;
        var record = MiniEventUtils.GetRecord(MiniEventType.WhackAMole)!;
        record.mini_event_ad_play = 1;
        Assert.Equal((1, 0), (OfflineLogic.PlayWhackAMole(byAd: true).success, OfflineLogic.PlayWhackAMole(byAd: true).success));
        Assert.Equal((1, 1, 0), (record.today_play, Stored.total_play_time, record.mini_event_ad_play));
    }

    [Theory]
    [InlineData(20, false)]
    [InlineData(21, true)]
    [InlineData(1, false)]
    public void TheRareThiefComesInEveryTwentiethMatch(int matches, bool comes)
    {
        Stored.total_play_time = matches - 1;
        Click(Panel.PlayButton);
        Assert.Equal(comes, Part<Rect>("txtSpecialMoleAppear").IsLive);

        int seen = 0;
        bool wasThere = false;
        PlayUntil(() =>
        {
            bool isThere = Field.Holes.Any(hole => hole.Target?.Type == MoleHoleType.Special);
            if (isThere && !wasThere) seen++;
            wasThere = isThere;
            return Field.IsShowingPrize;
        }, 30);
        Assert.Equal(comes ? 1 : 0, seen);
    }

    (MoleMatch Match, List<int> Blows) PlayWith(InputDevice device)
    {
        Dice.Seed(5);
        var bot = new MoleBot(Panel, device);
        int played = m_Matches.Count;
        Panel.OnClickPlayButton();
        PlayUntil(() =>
        {
            bot.Act();
            return Field.IsShowingPrize;
        }, 30);
        Tap(Key.Escape);
        PlayUntil(() => m_Matches.Count > played);
        return (m_Matches[^1], bot.Blows);
    }
}
