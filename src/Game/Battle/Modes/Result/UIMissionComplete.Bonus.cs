/*
 * Decides which bonus a result offers, pays it and brings in the continue button. ShowBtnReceive
 * picks at most one offer and starts the arrow when it is gold. A claim, straight away or after an
 * ad, ends in Multiply, which hides the offers, grants the difference and updates the cell in
 * m_Cells. HideOffers is also the common reset, used when the layout is prepared and when the
 * player leaves.
 */
using System.Numerics;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// The one extra claim of a result: more gold, the first time for free and then for an ad; in events, twice the tokens.
public sealed partial class UIMissionComplete
{
    const int RunsBeforeGoldOffer = 2;
    const float ContinueAfter = 1, Punch = 0.3f, PunchSeconds = 0.4f;

    static readonly Vector2 s_OfferRoom = new(0, 116);

    [Child] MissionEndGoldMultiplier m_GoldMultiplierManager = null!;
    [Child] Button btnDoubleGold = null!;
    [Child] Button btnDoubleGoldFree = null!;
    [Child] Button btnDoubleToken = null!;
    [Child] Label[] m_MultiplierTexts = [];

    /// <summary>
    /// The button's own offset, read only once. ShowBtnReceive may move the button by 116, so
    /// reading it again for a later result would add up the shifts.
    /// </summary>
    Vector2? m_ContinuePlace;

    bool OffersGold =>
        Rules.OffersMoreGold && DBHelper.State.play_story_mode_count >= RunsBeforeGoldOffer
        && m_Reward.gold > 0 && MonetizationManager.EnableAdsRewards();

    bool OffersTokens => Rules.HasTokens && m_Reward.season_event_token >= 1 && DBHelper.GetConfigInt("ad_double_token", 1) >= 1;

    public void OnClickDoubleGold()
    {
        m_GoldMultiplierManager.StopSpin();
        // An ad that is refused sets the arrow sweeping again from the start of the bar.
        WatchAd("clear_gold_x2", ReceiveBonusGold, refused: m_GoldMultiplierManager.DoSpin);
    }

    public void OnClickDoubleGoldFree() => ReceiveBonusGold();

    public void OnClickDoubleToken() => WatchAd("clear_token_x2", ReceiveBonusToken);

    public void ShowMultiplier(int times)
    {
        foreach (var label in m_MultiplierTexts) label.SetTerm("Ingame/gold_times", times);
    }

    void ShowBtnReceive()
    {
        // Gold goes before tokens, and the gold claim is free only while count_bonus_gold_clear is
        // still 0. Null means that neither is offered.
        var offer = OffersGold ? DBHelper.State.count_bonus_gold_clear < 1 ? btnDoubleGoldFree : btnDoubleGold
            : OffersTokens ? btnDoubleToken : null;
        offer?.Object.Grow();
        // Beside the free claim the way on is neither the main button nor the answer to going
        // back; beside an ad offer it is the main one, and without an offer it is both.
        btnContinue.Main = offer != btnDoubleGoldFree;
        btnContinue.Back = offer is null;

        // Nobody leaves what is free behind unknowingly.
        btnContinue.Matters = !btnContinue.Main;
        if (btnContinue.Matters) btnContinue.Caption?.Term = "Ingame/claim_once";
        if (OffersGold)
        {
            m_GoldMultiplierManager.Object.Grow();
            m_GoldMultiplierManager.DoSpin();
        }

        // Without an offer, the way on stands in the offer's place.
        m_ContinuePlace ??= btnContinue.Rect.Offset;
        btnContinue.Rect.Offset = m_ContinuePlace.Value + (offer is null ? s_OfferRoom : Vector2.Zero);
        // An offer stands alone for one second before the way on appears; without one there is no
        // wait.
        Run(IOfferContinue(offer is null ? 0 : ContinueAfter));
    }

    IEnumerator<Wait> IOfferContinue(float seconds)
    {
        if (seconds > 0) yield return Wait.RealSeconds(seconds);
        btnContinue.Object.Grow();
    }

    void HideOffers()
    {
        m_GoldMultiplierManager.Hide();
        btnDoubleGold.Hide();
        btnDoubleGoldFree.Hide();
        btnDoubleToken.Hide();
        btnContinue.Main = btnContinue.Back = true;
        btnContinue.Matters = false;
        btnContinue.Caption?.Term = Rules.PaysLoot && m_Reward.CountItems() > 0 ? "Common/claim" : "Common/continue";
    }

    void ReceiveBonusGold()
    {
        // Read once before paying, so that the sum granted, the log name and the numbers on the
        // sheet share one factor.
        int times = m_GoldMultiplierManager.CurrentMultiplier;
        if (!Multiply(RewardType.gold, times, $"x{times}_gold_clear_map", gameData => gameData.data.count_bonus_gold_clear++)) return;

        // Both grow together, so the prize in the caption grows too: 80 picked up of 100 paid
        // becomes 240 of 300 at three times, and the prize goes from 20 to 60.
        m_GoldEarned *= times;
        m_GoldPaid *= times;
        ShowCounts(1);
        m_GoldCountContainer.PunchScale(Punch, PunchSeconds).InRealTime();

        // The arrow stays where it has stopped.
        m_GoldMultiplierManager.Show();
    }

    void ReceiveBonusToken() => Multiply(
        RewardType.season_event_token, times: 2, "claim_double_token_battle", gameData => gameData.data.count_bonus_token_clear++);

    /// <summary>Pays what is missing to so many times the reward, and shows it only when it has been paid.</summary>
    bool Multiply(RewardType kind, int times, string location, Action<DBGameData> countClaim)
    {
        // Hidden before the grant is tried, so the same offer cannot be pressed twice. If the
        // grant is not accepted, the offers stay away and continue remains.
        HideOffers();
        // The reward itself is already on the account, so only the rest is granted: 100 gold at
        // three times pays 200 more.
        var extra = new OfferData { [kind] = m_Reward[kind] * (times - 1) };
        if (!Claiming.Accept(OfflineLogic.Grant(extra, location, markClaimed: countClaim))) return false;

        Sounds.PlaySoundBuy();
        if (m_Cells.Find(cell => cell.data.type == kind) is { } shown)
        {
            shown.data.count *= times;
            shown.UpdateUI();
            shown.Object.Slam();
        }
        return true;
    }
}
