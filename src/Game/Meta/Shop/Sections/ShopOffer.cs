/*
 * Pages through the offers that are within reach and not sold out, showing one row at a time
 * through the cell list of ShopSection. ShowPage is the one place that sets selectedOfferIndex; it
 * then has the base class redraw, which calls Rows for the single row at that index. The filtered
 * rows are held in m_Offers, which is renewed when the section is disabled.
 */
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The banners of one category, one at a time, with arrows to the others.</summary>
public sealed class ShopOffer : ShopSection
{
    const string PackPrefix = "Pack";
    const float SlideWay = 90, SlideSeconds = 0.25f;

    [Child] SceneObject m_Pager = null!;
    [Child] Button btnLeft = null!;
    [Child] Button btnRight = null!;
    [Child] Label m_Page = null!;
    [Child] SceneObject m_Slide = null!;

    readonly SteadyRows<DBShopItem> m_Offers;
    int selectedOfferIndex;

    /// <summary>
    /// Asks base.Rows, since the override below reads m_Offers itself. Any count of purchases left
    /// other than 0 passes, a negative one too.
    /// </summary>
    public ShopOffer() : base(ShopCategory.Offers) =>
        m_Offers = new(() => base.Rows().Where(row => IsReached(row) && OfflineLogic.GetPurchasesLeft(row) != 0));

    public override void UpdateUI() => ShowPage(selectedOfferIndex);

    public void ClickNextOffer() => ScrollToItem(selectedOfferIndex + 1);

    public void ClickPrevOffer() => ScrollToItem(selectedOfferIndex - 1);

    public void ScrollToItem(int index)
    {
        int before = selectedOfferIndex;
        ShowPage(index);
        // Finishes a slide still running, so that two do not move the banner at once.
        Tween.CompleteAll(m_Slide);
        // Going forward starts at +90 and going back at -90. At either end the clamped index does
        // not change, the sign is 0 and nothing slides.
        float from = Math.Sign(selectedOfferIndex - before) * SlideWay;
        Tween.Value(from, 0, SlideSeconds, x => m_Slide.LocalPosition = m_Slide.LocalPosition with { X = x }, m_Slide)
            .Eased(Ease.OutQuad).InRealTime();
    }

    protected override void OnDisable() => m_Offers.Renew();

    protected override List<DBShopItem> Rows() => [.. m_Offers.All.Skip(selectedOfferIndex).Take(1)];

    /// <summary>"Pack5" waits for the fifth world.</summary>
    static bool IsReached(DBShopItem row) => !row.name_code.Contains(PackPrefix, StringComparison.Ordinal)
        || !int.TryParse(row.name_code[PackPrefix.Length..], out int world) || UserData.GetBestWorld() >= world;

    void ShowPage(int index)
    {
        // The inner Max keeps the upper bound at 0 for an empty list; with -1 Math.Clamp would
        // throw.
        selectedOfferIndex = Math.Clamp(index, 0, Math.Max(0, m_Offers.All.Count - 1));
        // The index must be set by now, as Rows reads it. The base method is called because the
        // override would lead back here.
        base.UpdateUI();
        m_Pager.SetActive(m_Offers.All.Count > 1);
        m_Page.Text = $"{selectedOfferIndex + 1}/{m_Offers.All.Count}";
        PageArrows.Show(btnLeft, btnRight, selectedOfferIndex, m_Offers.All.Count);
    }
}
