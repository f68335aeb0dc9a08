using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The till of a screen that sells rows of the shop. Of all that are shown, only the topmost answers a cell's request.</summary>
public sealed class ShopHelper : Component
{
    const string NameKey = "name_code", PreviewKey = "shop_item";

    // The newest last.
    static readonly List<ShopHelper> s_Hosts = [];

    /// <summary>Where its purchases are made, for the event log.</summary>
    public string m_Location = SceneConfig.SCENE_SHOP;

    bool IsShown => Object.GetInParent<Popup>() is not { } popup || popup.IsShowing();

    /// <summary>What a cell does at a press.</summary>
    /// <param name="preview">Shown by the question before paying rubies.</param>
    public static void Request(DBShopItem item, SceneObject? preview = null) =>
        Messages.Post(GameEvent.EVENT_SHOP_BUY_ITEM, table: new Dictionary<string, object?> { [NameKey] = item.name_code, [PreviewKey] = preview });

    /// <summary>Has the cells of that row draw themselves anew.</summary>
    public static void UpdateItem(string nameCode) =>
        Messages.Post(GameEvent.EVENT_SHOP_UPDATE_ITEM, table: new Dictionary<string, object?> { [NameKey] = nameCode });

    /// <summary>The row that a request or an update names.</summary>
    public static DBShopItem? RowOf(Message message) => DBHelper.GetShopByNameCode(message.Get<string>(NameKey));

    /// <summary>Buys a row in the way in which it sells now, a daily deal too.</summary>
    /// <param name="onResult">Told once, at the end. After an ad or a question, true means watched or confirmed, not granted.</param>
    public void ClickBuy(
        DBShopItem item, bool isOffer = false, bool isIngameOffer = false, SceneObject? buyItem = null, Action<bool>? onResult = null) =>
        Start(new ShopOrder(item) { IsOffer = isOffer, IsIngame = isIngameOffer, Preview = buyItem }, onResult);

    public void ClickOpenChest(DBShopItem item, SceneObject? buyItem, bool clickAds, float bonusSChance = 1) =>
        Start(new ShopOrder(item, clickAds ? ShopWay.Ad : ShopWay.Price) { Preview = buyItem, BonusSChance = bonusSChance });

    public void ClickOpen10Chest(
        DBShopItem item, SceneObject? buyItem, bool clickAds = false, float bonusSChance = 1, bool banKeys = false, bool use_alt_keys = false) =>
        Start(new ShopOrder(item, clickAds ? ShopWay.TenForAd : ShopWay.Ten)
        {
            Preview = buyItem,
            BonusSChance = bonusSChance,
            BanKeys = banKeys,
            UseAltKeys = use_alt_keys,
        });

    protected override void OnEnable()
    {
        s_Hosts.Add(this);
        Messages.Observe(this, GameEvent.EVENT_SHOP_BUY_ITEM, OnShopBuyItem);
    }

    protected override void OnDisable()
    {
        s_Hosts.Remove(this);
        Messages.Remove(this);
    }

    static ShopHelper? Topmost() => s_Hosts.Where(host => host.IsShown).OrderBy(host => host.Object.GetInParent<Canvas>()?.Order).LastOrDefault();

    void OnShopBuyItem(Message request)
    {
        if (Topmost() == this && RowOf(request) is { } row) ClickBuy(row, buyItem: request.Get<SceneObject>(PreviewKey));
    }

    void Start(ShopOrder order, Action<bool>? onResult = null) => Run(order, onResult).Forget($"Buying {order.Item.name_code}");

    async Task Run(ShopOrder order, Action<bool>? onResult)
    {
        bool hasAgreed = false;
        bool isGranted = await (order with { Location = m_Location, Agreed = () => hasAgreed = true }).ToSale().Run(this);
        onResult?.Invoke(isGranted || hasAgreed);
    }

    [OnReset]
    static void Reset() => s_Hosts.Clear();
}
