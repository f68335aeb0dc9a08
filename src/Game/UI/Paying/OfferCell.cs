using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>A thing on a shelf: what it is called, what it holds, and how it is bought. Its words are terms or plain.</summary>
public sealed record Ware(string Title, List<ItemRewardData> Rewards, Sale Sale)
{
    public Ware(string title, List<ItemRewardDataConfig> rewards, Sale sale)
        : this(title, ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rewards).GetListItemRewardData(true), sale) { }

    /// <summary>A loud word on its corner.</summary>
    public string Tag { get; init; } = "";

    /// <summary>The colour behind what it holds; null for none.</summary>
    public Color? Light { get; init; }

    /// <summary>The seconds until it goes; its deal must refuse from then on.</summary>
    public Func<double>? SecondsLeft { get; init; }
}

/// <summary>Shows a ware with its limit, its time and its price: upright as OfferCell, across as OfferRow.</summary>
[Requires(typeof(Image))]
public sealed class OfferCell : Component
{
    [Child] Label m_Title = null!;
    [Child] Row m_Rewards = null!;
    [Child] Label m_Tag = null!;
    [Child] SceneObject m_TagGround = null!;
    [Child] Label m_Limit = null!;
    [Child] TimeLeft m_Time = null!;
    [Child] SceneObject m_TimeGround = null!;
    [Child] SceneObject m_Free = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] Image? m_Light = null;

    /// <summary>How many rewards it has room for.</summary>
    public int MostRewards { get; set; } = 1;

    /// <summary>The term that tells what is left, as {0}.</summary>
    public string LimitWords { get; set; } = "Shop/left_count";

    public PriceButton Buy => m_BtnBuy;

    public void Show(Ware ware)
    {
        if (m_Title.Term != ware.Title) m_BtnBuy.Button.OfferAnew();
        m_Title.Term = ware.Title;
        m_Rewards.SetItems(ware.Rewards.Take(MostRewards), (ItemReward cell, ItemRewardData reward) => cell.SetData(reward));
        m_TagGround.SetActive(ware.Tag != "");
        m_Tag.Term = ware.Tag;
        m_Light?.SetActive(ware.Light is not null);
        m_Light?.Color = ware.Light ?? Color.White;
        m_TimeGround.SetActive(ware.SecondsLeft is not null);
        if (ware.SecondsLeft is not null) m_Time.Count(ware.SecondsLeft, m_BtnBuy.Refresh);
        ware.Sale.Preview = m_Rewards.Object;
        m_BtnBuy.Sell(ware.Sale);
    }

    public void ShowDeal(Deal deal)
    {
        Object.GetOrAdd<Image>().Picture = Assets.Load<Picture>(deal.IsSoldOut ? "Controls/row/done" : "Controls/row/plain");
        m_Rewards.Object.GetOrAdd<Group>().Grey = deal.IsSoldOut ? 1 : 0;
        m_Free.SetActive(deal is { IsOpen: true, Price.Kind: PriceKind.Free } && !m_TagGround.ActiveSelf);
        m_Limit.SetActive(deal.Left > 0);
        m_Limit.SetTerm(LimitWords, deal.Left ?? 0);
    }
}
