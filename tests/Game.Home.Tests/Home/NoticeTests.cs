/*
 * Tests the popups that interrupt the home: notices for an audience, the request for a rating, the
 * details of a trial and the error box. The tests open a popup directly or bring about the state
 * that calls for it, answer it by button or key, and then check which popup is left and what was
 * stored or opened outside. PREF_CLICK_RATE is cleared where a rating should be asked for, since
 * an answered request does not return.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Notices, the question for a rating, a trial's rules and the error box.</summary>
public sealed class NoticeTests : HomeTest
{
    /// <summary>
    /// The player counts as IAP_Whale on android. Levels 5 and 10 are both inside the range, and an
    /// empty platform or the segment "all" sets no limit.
    /// </summary>
    [Theory]
    [InlineData(4, "", "all", false)]
    [InlineData(5, "", "all", true)]
    [InlineData(10, "all", "all", true)]
    [InlineData(11, "", "all", false)]
    [InlineData(5, "ios", "all", false)]
    [InlineData(5, "android", "IAP_Whale", true)]
    [InlineData(5, "", "IAP_Minnow", false)]
    public void ANoticeIsForItsAudience(int level, string platform, string segment, bool shows)
    {
        Data.level = level;
        State.SetUserSegment(MyUserSegment.IAP_Whale);
        var notice = new DBHomeNotice { data = { level_min = 5, level_max = 10, platform = platform, segment = segment } };
        Assert.Equal(shows, PopupHomeNotice.CanShowNotice(notice, Data));
    }

    [Fact]
    public void ANoticeIsGoneOncePressedAndLeadsOnlyToWhatIsOpen()
    {
        Data.level = 4;
        var notice = Assert.Single(PopupHomeNotice.getListActiveNotice());
        PopupHomeNotice.getInstance().Show(notice);
        Seconds(1);

        Press("btnAction");
        // Patrol is still closed, so the button leads nowhere and the popup stays. The press
        // nevertheless takes the notice off the active list.
        Assert.True(PopupHomeNotice.IsOpen);
        Assert.Empty(PopupHomeNotice.getListActiveNotice());

        GameFeaturesUtils.SetUnlockFeature(GameFeature.Patrol);
        Press("btnAction");
        // Once Patrol is open the same button works, and the notice has to give way to it.
        Assert.IsType<PopupPatrol>(Assert.Single(PopupManager.Showing));
    }

    /// <summary>
    /// Without stars the button does nothing. Four stars lead to a mail if an address is known and
    /// to the feedback popup if not; five lead to the store or straight on to the new world.
    /// </summary>
    [Theory]
    [InlineData(0, false, null, nameof(PopupRate))]
    [InlineData(4, false, null, nameof(PopupFeedback))]
    [InlineData(4, true, "mailto:us@example.org?subject=Feedback%20game%20Gildrun", nameof(PopupUnlockWorld))]
    [InlineData(5, false, null, nameof(PopupUnlockWorld))]
    [InlineData(5, true, "https://example.org/store", nameof(PopupUnlockWorld))]
    public void ARatingIsAskedForBeforeANewWorld(int stars, bool hasAddresses, string? opened, string top)
    {
        var addresses = new { mail_feedback = "us@example.org", appstore_url_android = "https://example.org/store" };
        // Written before the restart, so that the restarted game can find the addresses.
        if (hasAddresses) File.WriteAllText(Path.Combine(Folders.Data, MyFirebase.OverrideFile), Json.Write(addresses));
        Seconds(1);
        KillAndStart();
        string? address = null;
        Platform.Opening += url => address = url;
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.PREF_CLICK_RATE, false);
        // A cleared flag alone is not enough; the request falls due with the completed world set
        // on the next line.
        Assert.False(PopupRate.CheckShouldShow());
        UserData.SetWorldLevelComplete(3, 180, isComplete: true);
        GoHome();

        if (stars > 0) Press($"Star_{stars}");
        Press("btnRate");

        Assert.Equal((opened, stars == 0), (address, PopupRate.CheckShouldShow()));
        // Toasts are skipped because one may lie above the popup that matters.
        Assert.Equal(top, PopupManager.Showing.Last(popup => popup is not Toast).GetType().Name);

        // The cross is an answer, too.
        if (stars == 0) Escape();
        Assert.False(PopupRate.CheckShouldShow());
        if (stars < 5) return;

        Seconds(0.5f);
        // The toast after five stars appears over the new world's popup and must not cover its
        // story.
        Assert.False(AreaOf(Toast.getInstance(), "mainTextHolder").Overlaps(AreaOf(PopupUnlockWorld.getInstance(), "txtStory")));
    }

    [Fact]
    public void ARatingByKeysIsSentOnlyByItsButton()
    {
        int Stars() => Part<Star>("star").GetNumActive();
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.PREF_CLICK_RATE, false);
        PopupRate.ShowRate();
        Seconds(1);

        Tap(Key.Enter);
        // The first Enter gives no stars; the selection rests on Star_5. Left then moves it to the
        // fourth star and Enter sets four. A second Enter there must not send the rating, which
        // takes a step down to the button.
        Assert.Equal((0, true, "Star_5"), (Stars(), PopupRate.IsOpen, Focus.Selected?.Object.Name));
        Tap(Key.Left);
        Tap(Key.Enter);
        Tap(Key.Enter);
        Assert.Equal((4, true), (Stars(), PopupRate.IsOpen));
        Tap(Key.Down);
        Tap(Key.Enter);
        Assert.False(PopupRate.IsOpen);

        // Used here in place of the shared Tap, to give the popup half a second after each key.
        void Tap(Key key)
        {
            Controls.Tap(key);
            Seconds(0.5f);
        }
    }

    [Fact]
    public void ATrialShowsItsRulesAndStarts()
    {
        GoHome();
        var popup = PopupTrialsDetail.getInstance();
        popup.challengeModeIndex = 2;
        popup.challengeModeNumber = 2;
        popup.Show();
        Seconds(1);
        // With both values at 2 the first two rules are shown and the third stays hidden.
        Assert.Equal((true, true, false), (Shows("rule1"), Shows("rule2"), Shows("rule3")));

        Press("btnPlay");

        Assert.Equal((GameMode.Challenge, false), (RunData.m_GameMode, PopupTrialsDetail.IsOpen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnErrorWithoutItsCrossWaitsForAnAnswer(bool disableXClose)
    {
        bool answered = false;
        // Both buttons set the same flag, so it would show if Escape ran either of them. With the
        // cross disabled Escape does nothing; otherwise it closes the box without choosing an
        // answer.
        PopupError.Show2Btns("Lost", "Oops", "Quit", () => answered = true, "Retry", () => answered = true, disableXClose);
        Seconds(1);
        Escape();
        Assert.Equal((disableXClose, false), (PopupError.IsOpen, answered));
    }

    /// <summary>
    /// Gives the area in canvas coordinates, so that parts of two different popups can be compared.
    /// </summary>
    static Area AreaOf(Component popup, string part) => Some(popup.Object.FindBelow(part)?.Get<Rect>()).CanvasArea;
}
