/*
 * Checks what happens around an ad rather than in it: loading that is slow or fails, the button
 * that waits for a video, banners, the ad on return to the game, and the choice of personal ads.
 * Remote values, saved preferences and the clock are set up first, then the ad is asked for and
 * time is moved on. The theories about banners and returning players start from a state where the
 * ad is due and spoil one condition per case, so a failing case names the rule that broke.
 */
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;
using static Gildrun.Core.GamePlayerPrefs;

namespace Gildrun.Tests;

/// <summary>Ads that are slow or missing, and those that nobody asked for.</summary>
public sealed class AdSupplyTests : PointerTest
{
    /// <summary>
    /// Keeps the answers in order instead of the last one, so that a missing answer and a doubled
    /// one both show.
    /// </summary>
    readonly List<bool> m_Answers = [];

    [Theory]
    [InlineData("ad_load_seconds", 1.5f, true)]
    [InlineData("ad_load_seconds", 30, false)]
    [InlineData("ad_fill_percent", 0, false)]
    [InlineData("low_mem_warning", Platform.Memory, false)]
    public void AnAdThatIsNotReadyIsWaitedForAndAnsweredOnce(string remoteKey, float value, bool comes)
    {
        MyFirebase.Override(remoteKey, value);
        QLAdUtils.ShowRewardedVideo("test", m_Answers.Add);
        Assert.False(PopupAd.IsOpen);

        // Long enough for the slow ad to load and play out: it comes after 1.5 seconds, which
        // leaves its whole length and one second more before the prize is taken. The ad that needs
        // 30 seconds has been given up by then.
        Seconds(2.5f + PopupAd.Seconds);
        Assert.Equal((comes, false), (PopupAd.IsOpen, PopupLoading.IsBlocking));
        if (comes) Click("m_BtnTake");
        Assert.Equal([comes], m_Answers);
        Assert.False(QLAdUtils.CheckIntersAd());
    }

    [Fact]
    public void AButtonIsGreyUntilItsAdHasComeUnlessATokenPays()
    {
        MyFirebase.Override("ad_load_seconds", 1);
        var button = Template.Define("Tests/GreyAdButton", "<Canvas><AdButton/></Canvas>")?.Instantiate().GetInChildren<Group>();
        Assert.Equal((1, true), (button?.Grey, AdMediationMgr.IsRewardedVideoLoading()));
        Seconds(1.1f);
        Assert.Equal(0, button?.Grey);

        // With a token in hand the button isn't grey, although the next video is loading just as
        // it was at the start.
        State.skip_ads_token = 1;
        QLAdUtils.DoShowRewardVideo("test", m_Answers.Add);
        Assert.Equal((0, true), (button?.Grey, AdMediationMgr.IsRewardedVideoLoading()));
    }

    [Theory]
    [InlineData(300)]
    [InlineData(188)]
    public void ATokenIsThePriceBehindTheWordsWhichStayInsideTheButton(int width)
    {
        // Far more tokens than the price, so that the label "1" can't be mistaken for the number
        // owned.
        State.skip_ads_token = 122;
        var button = InDialog<Button>($"<AdButton width=\"{width}\" text=\"New rivals\"/>");
        Frames(3);
        var labels = Live(button);
        Assert.Equal(["New rivals", "1"], labels.Select(label => label.Text));
        // The two labels together fill at least half of the button and leave 30 free: 150 to 270
        // for a width of 300, 94 to 158 for 188.
        Assert.InRange(labels.Sum(label => label.TextSize.X), width / 2, width - 30);

        QLAdUtils.SetRemoveAds(true);
        Assert.Equal(["New rivals"], Live(button).Select(label => label.Text));

        static List<Label> Live(Button button) => [.. button.Object.GetAllInChildren<Label>().Where(label => label.IsLive)];
    }

    [Theory]
    [InlineData("due", true)]
    [InlineData("switched off", false)]
    [InlineData("first session", false)]
    [InlineData("too early", false)]
    [InlineData("hidden while loading", false)]
    [InlineData("removed", false)]
    public void ABannerComesWhenItHasLoadedIfItIsDueAndStillWanted(string state, bool isSeen)
    {
        ApplicationManager.SetCountryCode("br");
        UserSegmentManager.CheckMyUserSegment();
        MyFirebase.Override("ad_load_seconds", 1);
        if (state != "switched off") Tune("enable_banner", "1");
        SetInt(PREF_OPEN_GAME_COUNT, state == "first session" ? 1 : 2);
        // The game began 90 seconds ago, or 30 in the case that is too early; the limit lies
        // between them.
        GameTime.start_game_time = Clock.UtcNow.AddSeconds(state == "too early" ? -30 : -90);

        QLAdUtils.ShowBanner();
        Assert.False(AdBanner.IsSeen);
        // Falls between the request and the end of loading, which takes one second. The banner
        // that then arrives must stay hidden.
        if (state == "hidden while loading") QLAdUtils.HideBanner();
        Seconds(2);
        // Comes after loading, so the removal has to take away a banner that was otherwise due.
        QLAdUtils.SetRemoveAds(state == "removed");
        Assert.Equal(isSeen, AdBanner.IsSeen);
    }

    [Theory]
    [InlineData("due", true)]
    [InlineData("switched off", false)]
    [InlineData("first session", false)]
    [InlineData("back at once", false)]
    [InlineData("just had one", false)]
    [InlineData("in a run", false)]
    public void AnAdGreetsOnlyAPlayerWhoReturnsToACalmHome(string state, bool greets)
    {
        SetFlag(SHOW_WELCOME, true);
        SetInt(PREF_OPEN_GAME_COUNT, state == "first session" ? 1 : 2);
        // The last ad closed a minute ago, or just now in the case that has to wait.
        SetDouble(PREF_INTERS_LAST_CLOSE_TIME, MyUtils.GetCurrentTimeInSeconds() - (state == "just had one" ? 0 : 60));
        if (state != "switched off") MyFirebase.Override("enable_app_open_ad", 1);
        if (state == "in a run") PlanStory();
        Scenes.Load(state == "in a run" ? SceneConfig.SCENE_STORY_MODE : SceneConfig.SCENE_HOME);
        Seconds(1);

        Platform.SetBackground(true);
        // The clock jumps while the game is in the background, so this is the time away: 10
        // seconds bring an ad and 2 don't.
        Clock.Fake(Clock.UtcNow.AddSeconds(state == "back at once" ? 2 : 10));
        Platform.SetBackground(false);
        Assert.Equal(greets, PopupAd.IsOpen);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("us", false)]
    [InlineData("pt", true)]
    public void TheSettingsOfferPrivacyChoicesWhereTheLawWantsThem(string country, bool areOffered)
    {
        ApplicationManager.SetCountryCode(country);
        PopupSettings.Open();
        Seconds(0.5f);
        Assert.Equal(areOffered, Shows("btnPrivacyOptions"));
        if (!areOffered) return;

        Click("btnPrivacyOptions");
        // Personal ads are off until the player presses the switch; opening the choices doesn't
        // turn them on.
        Assert.False(AdConsent.AllowsPersonalAds);
        Click("m_PersonalAds");
        Assert.True(AdConsent.AllowsPersonalAds);
    }

    [Fact]
    public void PersonalAdsNeverIntroduceAHeroWhomThePlayerHas()
    {
        SetFlag(AdConsent.PersonalAdsKey, true);
        // The hero changes from ad to ad, so one ad would prove little. Each is dismissed before
        // the next is asked for, since a second request during an ad is refused.
        for (int ad = 0; ad < 60; ad++)
        {
            QLAdUtils.DoShowRewardVideo("test", m_Answers.Add);
            Assert.NotEqual(LanguageUtils.GetLocalizeShort("Hero/Knight"), Part<Label>("m_LbHero").Text);
            PopupAd.Dismiss();
        }
    }
}
