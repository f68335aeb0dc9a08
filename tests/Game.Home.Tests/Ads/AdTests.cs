/*
 * Follows ads from the request to the answer: the prize, leaving early, tokens and removal that
 * pay without an ad, the heroes and tips shown, and the spacing of ads without a prize. Requests
 * hand their result to a callback that adds to m_Answers, so the list shows both the results and
 * the order in which they came. Time has to be moved on between steps, because an ad counts down
 * while it is open and its answer may come after it closes.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class AdTests : GuestTest
{
    /// <summary>
    /// One list serves all the requests of a test, which makes an answer given twice visible.
    /// </summary>
    readonly List<bool> m_Answers = [];

    [Fact]
    public void AWatchedAdPaysOnceWhileTheBattleStandsStillAndASecondIsRefused()
    {
        InGameManager.IS_ON_GAME = true;
        PopupLoading.Show();
        Ask();
        // Refused at once because the first ad is still open, so the false in the list belongs to
        // this second request.
        Ask();
        Seconds(PopupAd.Seconds + 0.5f);
        Assert.Equal([false], m_Answers);
        // The ad's count runs on although the battle's clock stands at scale 0.
        Assert.Equal(0, Clock.Scale);

        var ad = PopupAd.getInstance();
        ad.ClickClose();
        // A second click on a closing ad must not pay again: one true, and a count of one.
        ad.ClickClose();
        Seconds(1);
        Assert.Equal([false, true], m_Answers);
        Assert.Equal((1, 1, 1), (Clock.Scale, State.ad_watched, State.GetAdRewards().ad_watched_today));
    }

    [Fact]
    public void LeavingEarlyAsksFirstStopsTheCountAndPaysNothing()
    {
        InGameManager.IS_ON_GAME = true;
        // Paused before the ad, so that the end can show that leaving it doesn't resume a battle
        // the player had stopped.
        InGameManager.PauseGame();
        Ask();
        PopupAd.getInstance().ClickClose();
        // Twice the ad's length passes while the question is open. Had the count gone on, the ad
        // would have ended and paid.
        Seconds(PopupAd.Seconds * 2);
        Assert.Empty(m_Answers);

        PopupMessage.getInstance().OnClickLeft();
        Seconds(1);
        Assert.Equal([false], m_Answers);
        Assert.Empty(PopupManager.Showing);
        Assert.True(InGameManager.IS_PAUSE);
    }

    [Fact]
    public void ByKeysWhoWantedToLeaveAndStaysFindsThePrizeMarked()
    {
        Ask();
        // Down brings up the mark, Escape asks about leaving, and Enter takes the marked reply,
        // which is to stay.
        foreach (var key in (Key[])[Key.Down, Key.Escape, Key.Enter])
        {
            Seconds(1);
            Controls.Tap(key);
        }
        Seconds(PopupAd.Seconds);
        Assert.Equal("m_BtnTake", Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(false, true, true, 0)]
    [InlineData(false, false, false, 1)]
    [InlineData(true, true, true, 1)]
    [InlineData(true, false, true, 1)]
    public void TokensAndRemovalPayAtOnce(bool removed, bool mayUseToken, bool atOnce, int tokensLeft)
    {
        QLAdUtils.SetRemoveAds(removed);
        State.skip_ads_token = 1;
        var earned = QLAdUtils.ShowRewardedVideoAsync("test", mayUseToken);
        // Await is reached just for a finished task; one that waits for an open ad would hold the
        // test up. With the ads removed the token isn't spent, even where it may be used.
        Assert.Equal((atOnce, !atOnce, tokensLeft), (earned.IsCompleted && Await(earned), PopupAd.IsOpen, State.skip_ads_token));
    }

    [Fact]
    public void EachAdBringsAnotherHeroAndTipUntilAllWereSeenAndTheFirstTellsOfTheFence()
    {
        // One less than the number of heroes, because the one whom the player already has isn't
        // introduced.
        int strangers = DBHelper.GetListHeroConfigs().Count - 1;
        List<string> heroes = [], tips = [];
        for (int ads = 0; ads < strangers; ads++)
        {
            PopupAd.Play(hasPrize: false, null);
            var words = PopupAd.getInstance().Object.GetAllInChildren<Label>().ToLookup(label => label.Object.Name, label => label.Text);
            heroes.AddRange(words["m_LbHero"]);
            tips.AddRange(words["m_LbTip"]);
            PopupAd.getInstance().ClickClose();
            Seconds(0.5f);
        }
        Assert.Equal((strangers, strangers), (heroes.Distinct().Count(), tips.Distinct().Count()));
        Assert.Contains("fence", tips[0]);
    }

    [Fact]
    public void WhoHasSeenAllThatIsLeftBeginsAnewWithoutSeeingOneTwiceInARow()
    {
        // The first two turns give Ninja and Witch. Then Knight drops out and both that remain
        // have been seen, so the round begins anew with Ninja, as Witch was the last. Witch and
        // Ninja follow in turn.
        var turn = new InTurn("test");
        List<string> seen = [];
        foreach (string all in new[] { "Ninja Witch Knight", "Ninja Witch Knight", "Ninja Witch", "Ninja Witch", "Ninja Witch" })
        {
            seen.Add(turn.Next([.. all.Split(' ')]));
            turn.Count([.. all.Split(' ')]);
        }
        Assert.Equal(["Ninja", "Witch", "Ninja", "Witch", "Ninja"], seen);
    }

    [Fact]
    public void AdsThatPayNothingKeepTheirDistance()
    {
        Assert.Single(DBHelper.GetList<DBGameConfig>(), row => row.name == "enable_interstitial").value = "1";
        GameTime.start_game_time = Clock.UtcNow;
        // The same question is asked twice at practically the same time and answered differently,
        // so asking changes what the next call returns.
        Assert.False(QLAdUtils.CheckShowAdInterstitial(AdInterPlace.game_win));
        Assert.True(QLAdUtils.CheckShowAdInterstitial(AdInterPlace.game_win));

        // The seconds are added to one another. The second request gets an ad, the third comes 10
        // seconds after it and is refused, and the fourth, 40 seconds after it, gets one again.
        // The first is refused even after 100 seconds.
        foreach (int seconds in new[] { 100, 30, 10, 30 })
        {
            Clock.Fake(Clock.UtcNow.AddSeconds(seconds));
            QLAdUtils.ShowInterstitial("game_win", m_Answers.Add);
            Frames();
            Assert.False(PopupPurchaseRemoveAd.IsOpen);
            Frames();
            // A refused request leaves no ad to close, hence the null check.
            PopupAd.instance?.ClickClose();
            PopupInterRewards.Dismiss();
        }
        Assert.Equal([false, true, false, true], m_Answers);
    }

    [Theory]
    [InlineData(2, "RemoveAds")]
    [InlineData(3, "RemoveAds_Reduce25")]
    [InlineData(6, "RemoveAds_Reduce50")]
    public void RemovalGetsCheaperTheMoreOftenItWasOffered(int offers, string item)
    {
        State.total_remove_ads_show = offers;
        Assert.Equal(item, QLAdUtils.GetRemoveAdShopItem()?.getId());
    }

    void Ask() => QLAdUtils.ShowRewardedVideo("test", m_Answers.Add);
}
