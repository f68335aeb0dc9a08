using System.Text.RegularExpressions;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;

namespace Gildrun.Meta.Shop;

// Which rows are on offer. Asking begins the window of a row whose condition holds for the first time.
public static partial class ShopUtils
{
    static readonly Dictionary<string, Regex> s_ConditionForms = new()
    {
        ["Spent"] = new(@"^(\w*(>=?|<=?|=)[\d.]+)?$"),
        ["Level"] = new(@"^\w+_\w+(>=?|<=?|=)\d+$"),
        ["LevelAccount"] = new(@"^(Lvl\d+)?$"),
        ["BestChapter"] = new(@"^(Chap\d+)?$"),
        ["LoseChapter"] = new(@"^(Lvl\d+|Chap\d+(:\d+)?)?$"),
    };

    static readonly Regex s_Span = new(@"^(\d+(\.\d+)?[dhm])?$");

    /// <summary>In the shop, which leaves the offers that go by chapters to the home.</summary>
    public static bool CanShowShopItem(DBShopItem shopItem) =>
        shopItem.cond_type is not ("BestChapter" or "LoseChapter" or ShopOfferUtils.Suggest) && IsOnOffer(shopItem);

    public static bool CanShowMenuOfferItem(DBShopItem shopItem) => !IsHeroOfferTooEarly(shopItem) && IsOnOffer(shopItem);

    public static bool CheckHasEventToken(DBShopItem shopItem) => GachaManager.HasEventItem(shopItem.box);

    public static (bool limited, DateTime start, DateTime end) GetTimeOffer(DBShopItem shopItem, DateTime timeNow)
    {
        var (_, limited, start, end) = ShopOfferUtils.GetTimeOffer(shopItem, FuseKeyOf(shopItem), timeNow);
        return (limited, start, end);
    }

    /// <summary>Whether a row can be read and has something left to sell. A server's table may hold any row; a bad one is logged once.</summary>
    public static bool IsInStock(DBShopItem shopItem)
    {
        if (!HasBox(shopItem)) return false;
        if (IsReadable(shopItem)) return OfflineLogic.GetPurchasesLeft(shopItem) != 0;

        if (s_Reported.Add(shopItem.name_code)) Log.Warning($"The shop leaves out {shopItem.name_code}: its condition or time is unreadable");
        return false;
    }

    internal static bool IsHeroOfferTooEarly(DBShopItem item) => !GameConfigManager.IsUnlockHeroList() && ShopOfferUtils.IsHeroOffer(item);

    internal static bool IsOutOfSeason(DBShopItem item) =>
        CheckHasEventToken(item) && !SeasonEventManager.CheckSeasonEventAvailableWithoutInternet();

    static bool IsOnOffer(DBShopItem item)
    {
        if (!IsInStock(item)) return false;
        if (item.cond_type == "") return true;
        if (!ShopOfferUtils.CheckCondition(item) || IsOutOfSeason(item)) return false;

        return item.cond_type == ShopOfferUtils.Suggest || ShopOfferUtils.CheckTimeAvail(passCondition: true, item, FuseKeyOf(item));
    }

    static bool IsReadable(DBShopItem item) => s_Span.IsMatch(item.data.duration) && s_Span.IsMatch(item.data.repeat)
        && (!s_ConditionForms.TryGetValue(item.cond_type, out var form) || form.IsMatch(item.a_cond) && form.IsMatch(item.e_cond));

    static string FuseKeyOf(DBShopItem item) => OfferFuseMgr.Of(item)?.equipmentKey ?? "";
}
