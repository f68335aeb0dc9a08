/*
 * Offers a bonus for an ad and passes the outcome to the callback in m_Next. Every ending goes
 * through Answer: a finished ad, a closed popup, or a new Show that replaces an offer still open.
 */
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Shows a bonus, and asks whether the player will watch an ad for it.</summary>
public sealed class PopupWatchAdReward : SingletonPopup<PopupWatchAdReward>
{
    [Child] SceneObject m_RewardHolder = null!;
    [Child] Label m_Words = null!;

    Action<bool>? m_Next;
    string m_Location = "";
    float m_CanCloseAt;
    bool m_IsWatching;

    /// <param name="next">Told once whether the ad was watched, however the popup ends.</param>
    public void Show(string location, OfferData offer, Action<bool> next)
    {
        // An earlier offer still waiting is answered with no before its callback is overwritten.
        Answer(false);
        Show();
        m_Next = next;
        m_Location = location;
        m_CanCloseAt = Clock.RealTime + MyFirebase.GetRemoteConfigFloat(MyFirebase.AD_CLOSE_WAIT, 1.5f);
        m_Words.Term = QLAdUtils.TakesToken ? "Shop/token_for_ad" : "AdRewards/watch_ad_reward_desc";
        OfferMgr.ShowReturnList(offer, m_RewardHolder);
    }

    public void ClickAd()
    {
        if (m_IsWatching) return;

        m_IsWatching = true;
        QLAdUtils.ShowRewardedVideo("watch_ad_reward", earned =>
        {
            // The answer must come before the removal, because OnDisable answers with no and only
            // the first answer counts.
            Answer(earned);
            RemovePopup();
        }, new() { ["location"] = m_Location });
    }

    public void ClickHide()
    {
        // Closing is refused during an ad, as it would answer no before the result is in, and also
        // until the waiting time has passed.
        if (!m_IsWatching && Clock.RealTime >= m_CanCloseAt) RemovePopup();
    }

    protected override void OnDisable() => Answer(false);

    void Answer(bool watched)
    {
        // The callback is cleared before it is called, so a second answer, even from within the
        // callback, finds nothing to tell.
        var next = m_Next;
        m_Next = null;
        next?.Invoke(watched);
    }
}
