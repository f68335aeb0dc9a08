/*
 * Shows one reroll button at a time on an arena card, chosen by the card's own two counters.
 * Clicks only go out through the callbacks; the popup raises a counter once the reroll is paid
 * for, then calls UpdateArenaBtnStatus to offer the next one.
 */
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// In the arena each card is rerolled by itself: once for an ad, then for rubies. The popup takes the payment.
public sealed partial class ItemPerk
{
    const float RerollsDelay = 0.5f;

    [Child] SceneObject m_RerollAds = null!;
    [Child] SceneObject m_RerollRuby = null!;
    [Child] Label m_TxtRerollPrice = null!;
    [Child] Label m_TxtRubiesOwned = null!;

    public int m_CountReRollAds, m_CountRerollRuby;
    public Action<ItemPerk>? m_OnClickRerollAds, m_OnClickRerollRuby;

    public void ResetRerollStatus() => m_CountReRollAds = m_CountRerollRuby = 0;

    public void OnClickRerollAds() => m_OnClickRerollAds?.Invoke(this);

    public void OnClickRerollRuby() => m_OnClickRerollRuby?.Invoke(this);

    public void UpdateArenaBtnStatus()
    {
        HideRerolls();
        if (RunData.m_GameMode == GameMode.Arena) Run(IOfferReroll());
    }

    void HideRerolls()
    {
        // A delayed offer still waiting would otherwise bring a button back after the hiding.
        StopRoutines();
        m_RerollAds.Hide();
        m_RerollRuby.Hide();
    }

    IEnumerator<Wait> IOfferReroll()
    {
        yield return Wait.RealSeconds(RerollsDelay);
        RerollPrice.Show(m_CountRerollRuby, m_TxtRerollPrice, m_TxtRubiesOwned);
        // The counts are read after the delay. Once both kinds are used up, neither button
        // appears.
        if (m_CountReRollAds < 1) m_RerollAds.Grow();
        else if (m_CountRerollRuby < RerollPrice.MostRerolls) m_RerollRuby.Grow();
    }
}
