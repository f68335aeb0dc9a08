using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Meta.Talents;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// Another offer: once a run for free with the talent, else for an ad or for rubies at a rising price.
public abstract partial class PopupPerk<T>
{
    [Child] protected Button btnClaimAdRight = null!;
    [Child] Button btnClaimRubyRight = null!;
    [Child] Button btnFreeReroll = null!;
    [Child] Button btnNoReroll = null!;
    [Child] Label txtRuby = null!;
    [Child] Label m_TxtOwned = null!;

    protected int m_CountReRoll { get; private set; }

    protected int m_CountReRollNotFree { get; set; }

    public void ClickFreeReroll()
    {
        if (!CanChoose) return;
        RunData.m_CountFreeReroll++;
        ReRoll();
    }

    public void ClickRerollRuby()
    {
        if (!CanChoose) return;
        QLGameLog.LogEvent(QLGameLogCode.reroll_ruby, ("count_reroll", m_CountReRoll));

        RerollPrice.Pay(this, m_CountReRollNotFree, m_CountReRoll, () =>
        {
            m_CountReRollNotFree++;
            ReRoll();
        });
    }

    public void ClickRerollAd()
    {
        if (!CanChoose) return;
        QLGameLog.LogEvent(QLGameLogCode.reroll_ad, ("count_reroll", m_CountReRoll));
        WatchAd($"reroll_ad_{typeof(T).Name}", () =>
        {
            CountWatchedAd();
            RunData.m_CountRerollAd++;
            m_CountReRollNotFree++;
            ReRoll();
        });
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdatePrice);

    protected override void OnDisable()
    {
        base.OnDisable();
        Messages.Remove(this);
    }

    /// <summary>Whether a reroll could bring anything else. The same cards again would be money for nothing.</summary>
    protected virtual bool HasOthers => GameDataManager.HasOtherPerks(m_ListPerks);

    /// <summary>The buttons that go with the offer as it stands.</summary>
    protected virtual Button[] Buttons()
    {
        if (!MakesOffers) return [];
        if (!HasOthers) return [NoReroll("Perk/no_others")];
        if (m_CountReRoll == 0 && RunData.m_CountFreeReroll < 1 && UpgradeUtils.HasRerollPerk()) return [btnFreeReroll];

        return m_CountReRollNotFree < RerollPrice.MostRerolls ? [btnClaimAdRight, btnClaimRubyRight] : [NoReroll("Perk/no_rerolls")];
    }

    // Whoever has seen the buttons wonders where they are, and is told.
    Button NoReroll(string reason)
    {
        btnNoReroll.Caption?.Term = reason;
        return btnNoReroll;
    }

    void ReRoll()
    {
        m_CountReRoll++;
        if (LoadPerks(DrawPerks(seen: m_ListPerks))) PerkLog.TrackPerkShow(QLGameLogCode.reroll_perk, m_ListPerks, m_CountReRoll);
    }

    void OfferButtons()
    {
        HideButtons();
        UpdatePrice();
        Array.ForEach(Buttons(), static button => button.Object.Grow());
    }

    void HideButtons()
    {
        btnClaimAdRight.Hide();
        btnClaimRubyRight.Hide();
        btnFreeReroll.Hide();
        btnNoReroll.Hide();
    }

    void UpdatePrice() => RerollPrice.Show(m_CountReRollNotFree, txtRuby, m_TxtOwned);
}
