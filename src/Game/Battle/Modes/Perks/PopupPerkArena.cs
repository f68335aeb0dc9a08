using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Modes;

/// <summary>The perks of the coming round: the hero gets all of them at full strength, and each card can be changed by itself.</summary>
public sealed class PopupPerkArena : PopupPerk<PopupPerkArena>
{
    const string GuideShown = "tut_popup_perk_arena";
    const int UsualGuides = 3;
    const float HandDelay = 1, ClaimSeconds = 0.5f;

    [Child] Button m_BtnClaim = null!;
    [Child] Veil mask = null!;
    [Child] SceneObject hand_anim = null!;

    Action? m_OnReady;
    bool enable_tut;

    /// <param name="onHide">Called when it is gone, behind any ad, while the match goes on.</param>
    public override void Show(Action? onHide)
    {
        foreach (var card in AllCards) card.ResetRerollStatus();
        m_OnReady = onHide;
        base.Show(null);
        if (IsShowing()) Guide();
    }

    public void ClaimAllPerks()
    {
        if (!CanChoose) return;

        PerkLog.SelectedAll(m_ListPerks, m_CountReRoll);
        HideGuide();
        m_BtnClaim.Interactable = false;
        foreach (var card in Cards) card.PlayAnimClick();
        Decide(ClaimSeconds, DoApplyAllPerk);
    }

    public void ClickRerollAd(ItemPerk card)
    {
        if (!CanChoose) return;

        QLGameLog.LogEvent(QLGameLogCode.reroll_ad, ("count_reroll", m_CountReRoll));
        WatchAd($"reroll_ad_{nameof(PopupPerkArena)}", () =>
        {
            CountWatchedAd();
            m_CountReRollNotFree++;
            card.m_CountReRollAds++;
            RunData.m_CountRerollAd++;
            RerollPerk(card);
        });
    }

    public void ClickRerollRuby(ItemPerk card)
    {
        if (!CanChoose) return;

        QLGameLog.LogEvent(QLGameLogCode.reroll_ruby, ("count_reroll", m_CountReRoll));
        RerollPrice.Pay(this, card.m_CountRerollRuby, m_CountReRoll, () =>
        {
            m_CountReRollNotFree++;
            card.m_CountRerollRuby++;
            RerollPerk(card);
        });
    }

    protected override List<PerkModel> DrawPerks(IReadOnlyList<PerkModel> seen) =>
        GameDataManager.GetListRandomPerk_Arena(InGameManager.Hero) ?? [];

    /// <summary>The cards have rerolls of their own.</summary>
    protected override Button[] Buttons() => [];

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var card in AllCards)
        {
            card.m_OnClickRerollAds = ClickRerollAd;
            card.m_OnClickRerollRuby = ClickRerollRuby;
            card.LeaveNoChoice();
        }
    }

    /// <summary>A press only lets a card shine: all of them are the hero's anyway.</summary>
    protected override void OnClickItemPerk(ItemPerk picked)
    {
        if (!CanChoose) return;

        Sounds.PlaySoundStarFX();
        picked.Shine();
        if (enable_tut) mask.Show();
    }

    protected override void OnHideComplete()
    {
        if (!InGameManager.IS_ON_GAME) return;

        QLAdUtils.ShowBanner();
        m_OnReady?.Invoke();
    }

    /// <summary>A newcomer is shown the way on: a hand, and after his first press the button alone in the light.</summary>
    void Guide()
    {
        m_BtnClaim.Interactable = true;
        HideGuide();
        int shown = DBHelper.GetUserPropertyInt(GuideShown);
        enable_tut = shown < DBHelper.GetConfigInt("tut_popup_perk_arena_time", UsualGuides);
        if (!enable_tut) return;

        DBHelper.SetUserProperty(GuideShown, $"{shown + 1}");
        mask.Holes = [m_BtnClaim.Rect];
        Run(IShowHand());
    }

    void HideGuide()
    {
        enable_tut = false;
        mask.Hide();
        hand_anim.Hide();
    }

    IEnumerator<Wait> IShowHand()
    {
        yield return Wait.RealSeconds(HandDelay);
        hand_anim.SetActive(enable_tut);
    }

    /// <summary>The payment is spent even if there is no other perk to be had.</summary>
    void RerollPerk(ItemPerk card)
    {
        List<PerkType> shown = [.. m_ListPerks.Select(perk => perk.m_PerkName)];
        if (GameDataManager.GetRandomPerk_Arena(InGameManager.Hero, shown) is { } perk) Exchange(card, perk.Clone());
        foreach (var other in Cards) other.UpdateArenaBtnStatus();
    }

    void DoApplyAllPerk()
    {
        if (InGameManager.Hero is { } hero)
        {
            foreach (var perk in m_ListPerks) RunData.AddPerk(hero, perk.Clone(), maxLevel: true);
        }
        Sounds.PlaySoundBuy();
        Hide();
    }
}
