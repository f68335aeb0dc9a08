using Gildrun.UI;

namespace Gildrun.Services;

/// <summary>A strip with a tip along the lower edge. It takes no input, and ends with its scene.</summary>
public sealed class AdBanner : SingletonPopup<AdBanner>
{
    [Child] SceneObject m_Strip = null!;
    [Child] Label m_LbTip = null!;

    public static bool IsSeen => instance is { m_Strip.Active: true } && IsOpen;

    internal void WaitFor(AdSlot slot) => Run(IShowWhenLoaded(slot));

    IEnumerator<Wait> IShowWhenLoaded(AdSlot slot)
    {
        m_Strip.Hide();
        slot.Load();
        while (slot.State == AdState.Loading) yield return Wait.NextFrame;
        if (slot.State != AdState.Ready)
        {
            RemovePopup();
            yield break;
        }
        m_LbTip.Term = LoadingTips.Any();
        m_Strip.Show();
        AdMediationMgr.LogImpression("banner", Scenes.Current);
    }
}
