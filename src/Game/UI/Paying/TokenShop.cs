using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>A grid of wares under the balance that pays for them, and the time until the shelves are filled again.</summary>
public sealed class TokenShop : Component
{
    [Child] Image m_TokenIcon = null!;
    [Child] Label m_TokenCount = null!;
    [Child] TimeLeft m_Restock = null!;
    [Child] RecyclingList m_Wares = null!;

    Func<long>? m_Held;

    /// <summary>Empty until it is given something to count.</summary>
    public TimeLeft Restock => m_Restock;

    public RecyclingList Wares => m_Wares;

    /// <param name="held">The balance, where the server keeps it.</param>
    public void Show(RewardType token, IEnumerable<Ware> wares, Func<long>? held = null)
    {
        m_Held = held ?? (() => PlayerResourcesUtils.GetCurrentResourceAmount(token));
        m_TokenIcon.Picture = RewardLook.Of(new ItemRewardData { type = token }).Icon;
        m_Wares.SetItems([.. wares], (OfferCell cell, Ware ware) => cell.Show(ware));
        ShowBalance();
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.UPDATE_MONEY, ShowBalance);
        ShowBalance();
    }

    protected override void OnDisable() => Messages.Remove(this);

    void ShowBalance() => m_TokenCount.Text = AbbrevationUtils.AbbreviateNumber(m_Held?.Invoke() ?? 0);
}
