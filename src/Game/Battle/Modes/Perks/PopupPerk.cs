using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Offers up to three perk cards while the battle stands still, and gives the hero the one that is picked.</summary>
public abstract partial class PopupPerk<T> : QueuedPopup<T> where T : PopupPerk<T>
{
    // Until the cards have turned up. A player who still steers must not pick one unseen, and a frame that stalls shows no more than a short one.
    const float SecondsToSee = 0.3f, MostSecondsOfFrame = 0.05f;

    [Child] SceneObject m_Title = null!;
    [Child] HeldPerks m_HeldPerks = null!;
    [Child] Label m_NextEvolution = null!;
    [Child] ItemPerk[] m_ListItemPerks = [];

    bool m_IsUndecided;

    /// <summary>The perks on offer, from left to right.</summary>
    public IReadOnlyList<PerkModel> m_ListPerks { get; private set; } = [];

    /// <summary>The cards of the perks on offer.</summary>
    public IEnumerable<ItemPerk> Cards => m_ListItemPerks.Take(m_ListPerks.Count);

    protected IReadOnlyList<ItemPerk> AllCards => m_ListItemPerks;

    /// <summary>False from a pick until the next offer has been seen, and while an ad for a prize is watched.</summary>
    public bool CanChoose => m_IsUndecided && !IsWatchingAd && IsShowing();

    protected override AdInterPlace InterstitialPlace => AdInterPlace.claim_perk;

    protected override bool WantsInterstitial =>
        (!RunData.m_IsFirstTimePlay || DBHelper.GetConfigInt("show_inter_perk_first_battle", 0) >= 1)
        && DBHelper.GetConfigInt("show_ad_after_claim_perk", 1) >= 1;

    public virtual void Show(Action? onHide)
    {
        if (!Begin(onHide)) return;

        m_Title.Slam();
        RefreshPerk();
    }

    protected override void OnCreate()
    {
        foreach (var card in m_ListItemPerks) card.m_OnClickPerk = OnClickItemPerk;
    }

    protected override void FillForRehearsal()
    {
        LayOut(DrawPerks(seen: []));
        foreach (var card in Cards.Skip(1)) card.TurnUp();
        btnClaimAdRight.Show();
        btnClaimRubyRight.Show();
        Sounds.PlaySoundPopupPerk(volume: 0);
    }

    /// <param name="seen">What a reroll must not bring again, as long as there is anything else.</param>
    protected virtual List<PerkModel> DrawPerks(IReadOnlyList<PerkModel> seen) => GameDataManager.GetRandomPerkForLevelUp(seen);

    /// <summary>Counts a pick, and answers whether this showing has another one.</summary>
    protected virtual bool CountPick() => false;

    /// <summary>A new offer, with rerolls of its own.</summary>
    protected virtual void RefreshPerk()
    {
        m_CountReRoll = m_CountReRollNotFree = 0;
        if (!LoadPerks(DrawPerks(seen: []))) return;

        RunData.m_PerkSelectTimes++;
        PerkLog.TrackPerkShow(QLGameLogCode.show_perk, m_ListPerks, m_CountReRoll);
    }

    /// <summary>No card and no button answers from here on; the choice is carried out when its motion has been seen.</summary>
    protected void Decide(float seconds, Action apply)
    {
        m_IsUndecided = false;
        HideButtons();
        Run(IAfter(seconds, apply));
    }

    // An empty offer closes the popup, or nothing would ever end the pause.
    bool LoadPerks(List<PerkModel> offer)
    {
        if (offer.Count == 0)
        {
            Hide();
            return false;
        }

        LayOut(offer);
        m_IsUndecided = false;
        Run(IAllowChoice());
        Sounds.PlaySoundPopupPerk();
        return true;
    }

    IEnumerator<Wait> IAllowChoice()
    {
        for (float seen = 0; seen < SecondsToSee; seen += MathF.Min(Clock.RealDelta, MostSecondsOfFrame)) yield return Wait.NextFrame;
        Pointing.LetGoOf(Object);
        m_IsUndecided = true;
    }

    void LayOut(List<PerkModel> offer)
    {
        m_ListPerks = [.. offer.Take(m_ListItemPerks.Length)];
        PerkUtils.ShowPerks(m_ListItemPerks, m_ListPerks);
        m_HeldPerks.Refresh();
        m_NextEvolution.SetActive(PerkUtils.TellOfNextEvolution(m_NextEvolution));
        OfferButtons();
    }

    /// <summary>Lays another perk into a card's place.</summary>
    protected void Exchange(ItemPerk card, PerkModel perk)
    {
        m_ListPerks = [.. Cards.Select(other => other == card ? perk : other.m_PerkData)];
        card.SetPerk(perk, delayAnim: 0);
    }

    protected virtual void OnClickItemPerk(ItemPerk picked)
    {
        if (!CanChoose) return;

        foreach (var other in Cards.Where(card => card != picked)) other.PassOver();
        Sounds.PlaySoundStarFX();
        Decide(picked.PlayAnimClick(), () => OnSelectPerk(picked.m_PerkData));
    }

    void OnSelectPerk(PerkModel perk)
    {
        if (IsDefenseFallen)
        {
            Hide();
            return;
        }
        PerkLog.Selected(perk, m_ListPerks, m_CountReRoll);
        RunData.AddPerk(perk);
        if (CountPick()) RefreshPerk();
        else Hide();
    }

    static IEnumerator<Wait> IAfter(float seconds, Action next)
    {
        yield return Wait.RealSeconds(seconds);
        next();
    }
}
