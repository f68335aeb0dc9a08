using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The button of a prize for several ads: it counts those that are done or the tokens for the rest, and at the end it claims.</summary>
[Requires(typeof(Button))]
public sealed class AdGoalButton : Component
{
    /// <summary>The term before the count.</summary>
    public string Verb = "Common/watch_ad";

    /// <summary>Shows how far the player is, if the screen has room for it.</summary>
    public ProgressBar? Bar;

    [Child] AdSign m_Sign = null!;
    [Child] Label m_Verb = null!;
    [Child] Label txtWatchtime = null!;
    [Child] CountBadge m_Badge = null!;

    AdGoal? m_Goal;

    public void Show(AdGoal goal)
    {
        m_Goal = goal;
        UpdateUI();
    }

    public void OnClick()
    {
        // Each ad and each token is a step of its own, which a hasty second press does not mean.
        Object.GetOrAdd<Button>().OfferAnew();
        m_Goal?.NextStep().Start(this);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, NotificationKey.OnRewardedVideoStateChange, UpdateUI);
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        AdMediationMgr.CheckReloadRewardVideo();
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);

    void UpdateUI()
    {
        if (m_Goal is not { } goal) return;

        bool isEarned = goal.Remaining == 0;
        var price = Price.Ad(goal.Place);
        var button = Object.GetOrAdd<Button>();
        button.Look = isEarned ? "claim" : PriceButton.LookOf(price);
        button.Costs = isEarned ? Toll.None : price.Toll;

        bool skips = QLAdUtils.CheckCanUseSkipAdsToken();
        m_Sign.SetActive(!isEarned && !skips);
        m_Verb.Term = isEarned ? "Common/claim" : skips ? "Common/skip" : Verb;
        txtWatchtime.Object.SetActive(!isEarned);
        txtWatchtime.Icon = skips ? PriceButton.AdIcon : null;
        txtWatchtime.Text = QLAdUtils.CountOf(goal.Remaining, goal.Needed);
        m_Badge.SetCalling(isEarned);
        Bar?.Value = isEarned ? 1 : (float)goal.Watched() / goal.Needed;
        Bar?.Caption?.Text = $"{Math.Min(goal.Watched(), goal.Needed)}/{goal.Needed}";
    }
}
