/*
 * Keeps the whole price and works out the shortage from what the player holds at each drawing, so
 * a pack that covers only a part makes the figure smaller. Show stores the request and calls
 * UpdateUI, which fills in the reward, the ways to it and the pack. An ad is asked for the whole
 * shortage and closes the popup; a pack closes it only once the price is covered. Both report to
 * the caller's success callback.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>Tells how much of a thing is missing, and offers every way to it: an ad, the places where it is won, a pack.</summary>
[Requires(typeof(ShopHelper))]
public sealed class PopupNotEnoughResource : SingletonPopup<PopupNotEnoughResource>
{
    const int MostPlaces = 4;

    [Child] ItemReward m_ItemReward = null!;
    [Child] Image m_PetChest = null!;
    [Child] Label txtAmount = null!;
    [Child] Label txtName = null!;
    [Child] SceneObject txtHowToGet = null!;
    [Child] ItemWatchAdAndGet m_WatchAd = null!;
    [Child] Layout m_PanelListItemHowToGet = null!;
    [Child] SceneObject m_ResourceOffer = null!;
    [Child] ItemResourceOffer m_ItemResourceOffer = null!;

    RewardType m_RewardType;
    int m_AmountNeed;
    string name_code = "";
    Action? m_OnGoTo;
    Action? m_OnGetResourceSuccess;

    long Held => PlayerResourcesUtils.GetCurrentResourceAmount(m_RewardType, name_code);

    /// <param name="amountNeed">The whole price; what the player holds is taken off here.</param>
    /// <param name="name_code">Which key, shard or material.</param>
    public void Show(int amountNeed, RewardType type, Action? onGoTo = null, Action? onGetResourceSuccess = null, string name_code = "")
    {
        Show();
        m_AmountNeed = amountNeed;
        m_RewardType = type;
        m_OnGoTo = onGoTo;
        m_OnGetResourceSuccess = onGetResourceSuccess;
        this.name_code = name_code;
        // Comes last, because Held and Missing read the fields set above.
        UpdateUI();
    }

    /// <summary>
    /// Missing stands inside the lambda, so the amount is worked out when the sale calls it, not at
    /// the click.
    /// </summary>
    public void OnClickWatchAdToGetResource() => new Sale(() => Price.Ad(ResourceAdUtils.Place), _ => OfflineLogic.WatchAdForResource(Missing()))
    {
        Changed = Hide,
        Done = m_OnGetResourceSuccess,
    }.Start(this);

    public void OnClickBuyIAP(DBShopItem pack) => Object.GetOrAdd<ShopHelper>().ClickBuy(pack, onResult: isBought =>
    {
        if (!isBought) return;

        // Still short after the pack, the popup stays and shows the rest; it is redrawn only if
        // the player has not closed it meanwhile. The callback below runs in either case.
        if (Held >= m_AmountNeed) Hide();
        else if (IsShowing()) UpdateUI();
        m_OnGetResourceSuccess?.Invoke();
    });

    /// <summary>
    /// With a price of 50 and 30 held this gives 20, and with 80 held it gives 0, not -30. Held is
    /// a long, so the difference is one too, and is capped to what an int can hold.
    /// </summary>
    ItemRewardDataConfig Missing() => new ItemRewardDataConfig
    {
        item_type = $"{m_RewardType}",
        name_code = name_code,
        tokenName = name_code,
        amount = int.CreateSaturating(Math.Max(0, m_AmountNeed - Held)),
    }.Clone();

    void UpdateUI()
    {
        var missing = Missing();
        missing.hide_count = true;
        m_ItemReward.SetData(missing);
        m_ItemReward.Object.SetActive(m_RewardType != RewardType.pet);
        m_PetChest.Object.SetActive(m_RewardType == RewardType.pet);
        txtAmount.SetNumber(missing.amount);
        txtName.Text = missing.GetFullName();
        ShowWays();

        var pack = DBHelper.GetShopByNameCode($"{m_RewardType}_resource_offer");
        m_ResourceOffer.SetActive(pack is not null);
        if (pack is not null) m_ItemResourceOffer.SetOffer(pack, OnClickBuyIAP);
    }

    Shortcut? ShortcutTo(GameFeature place) => Shortcut.To(place, m_RewardType, name_code);

    // Scrap pays little of any one material, unless a piece of that kind has levels to give back.
    void ShowWays()
    {
        // Union names a place once even if it both yields and sells the thing. The filters stand
        // before Take, so a place that is left out does not use up one of the four rows.
        List<GameFeature> places = [.. GameFeaturesUtils.FindFeatureToGetReward(m_RewardType)
            .Union(Counters.Selling(m_RewardType, name_code))
            .Where(ItemHowToGet.LeadsSomewhere)
            .Where(place => place != GameFeature.ScrapEquipment || ShortcutTo(place) is not null)
            .Take(MostPlaces)];
        m_PanelListItemHowToGet.SetItems(places, (ItemHowToGet row, GameFeature place) => row.SetData(place, m_OnGoTo, ShortcutTo(place)));
        m_PanelListItemHowToGet.Object.SetActive(places.Count > 0);

        bool hasAd = ResourceAdUtils.IsOffered(m_RewardType, Held, m_AmountNeed);
        m_WatchAd.Object.SetActive(hasAd);
        m_WatchAd.SetData(
            ResourceAdUtils.GetAdWatchedCount(m_RewardType), ResourceAdUtils.GetMaxAdResource(m_RewardType), OnClickWatchAdToGetResource);
        txtHowToGet.SetActive(hasAd || places.Count > 0);
    }
}
