/*
 * Sells double score for one game's run through the purchase steps of PassPopup. Show stores the
 * game before it calls the inherited Show, since item name, ownership and grant are worked out
 * from it. The purchase is kept in the run's record, so it lapses when SetActiveEvent puts a fresh
 * record there.
 */
using Gildrun.Data;
using Gildrun.Meta.Offers;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Offers double score in one of the small games, until its run ends.</summary>
public sealed class PopupBuyX2MiniEventOffer : PassPopup<PopupBuyX2MiniEventOffer>
{
    [Child] Label txtTitle = null!;
    [Child] Label txtDesc = null!;
    [Child] Image mainIconImg = null!;

    MiniEventType m_Type = MiniEventType.WhackAMole;

    protected override string ItemName => $"X2_Mini_Event_{m_Type}";
    protected override string EventName => "mini_event";
    protected override bool IsOwned => MiniEventUtils.IsBoughtX2MiniEventOffer(m_Type);

    /// <param name="onBuySuccess">Told after a purchase.</param>
    public void Show(MiniEventType type, Action<bool>? onBuySuccess = null)
    {
        m_Type = type;
        // The bare type, as "whackamole"; the icon below takes the longer "mini_event_whackamole".
        string code = $"{type}".ToLowerInvariant();
        txtTitle.Term = $"Shop/x2_mini_event_{code}_title";
        txtDesc.Term = $"Shop/x2_mini_event_{code}_desc";
        mainIconImg.Load($"Images/MiniEvent/ic_{MiniEventUtils.GetMiniEventNameCode(type)}_x2_offer");
        Show($"{type}", onBuySuccess);
    }

    /// <summary>
    /// Without a record nothing is written.
    /// </summary>
    protected override void Grant(DBGameData gameData) => MiniEventUtils.GetRecord(m_Type)?.buy_x2_offer = 1;

    protected override string NameOf(string moment) => moment switch
    {
        "show" => "x2_offer_open",
        "buy_click" => "buy_x2_token_click",
        _ => "buy_x2_token_success",
    };
}
