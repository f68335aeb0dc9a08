namespace Gildrun.Battle.Modes;

/// <summary>The pick before a run's first wave; for a card the hero gets the whole offer.</summary>
public sealed class PopupPerkStart : PopupPerk<PopupPerkStart>
{
    const float ClaimSeconds = 0.5f;

    public void ClickSelectAllAd()
    {
        if (CanChoose) WatchAd($"claim_all_ad_{nameof(PopupPerkStart)}", ClaimAllPerks);
    }

    protected override Button[] Buttons() => [btnClaimAdRight];

    void ClaimAllPerks()
    {
        RunData.m_ClaimAllPerk++;
        PerkLog.SelectedAll(m_ListPerks, m_CountReRoll);
        foreach (var card in Cards) card.PlayAnimClick();
        Decide(ClaimSeconds, DoApplyAllPerk);
    }

    void DoApplyAllPerk()
    {
        foreach (var card in Cards) RunData.AddPerk(card.m_PerkData);
        Sounds.PlaySoundBuy();
        Hide();
    }
}
