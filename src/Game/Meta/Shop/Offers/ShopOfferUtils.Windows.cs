using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Shop;

// A row's window opens when the player first meets its condition, unless the row names a start of its own.
public static partial class ShopOfferUtils
{
    /// <param name="passCondition">The condition holds, so a window that has not begun begins now.</param>
    /// <param name="fuseItemKey">A fuse offer has a window for each pair: this is the uid of one of its pieces.</param>
    public static bool CheckTimeAvail(bool passCondition, DBShopItem item, string fuseItemKey = "")
    {
        var now = MyTimeManager.Now;
        if (StartOf(item, fuseItemKey) is not null) return GetTimeOffer(item, fuseItemKey, now).available;

        var (isFuse, key) = KeyOf(item, fuseItemKey);
        if (passCondition) DBHelper.SetOfferStartTime(key, isFuse, now);
        return passCondition;
    }

    /// <summary>The window as it stands; asking begins none. "Limited" means that it is open and will end.</summary>
    public static (bool available, bool limited, DateTime start, DateTime end) GetTimeOffer(DBShopItem item, string fuseItemKey, DateTime now)
    {
        if (StartOf(item, fuseItemKey) is not { } began) return (false, false, now, now);

        var window = WindowOf(item);
        var (isOpen, start, end) = window.At(began, now);
        return (isOpen, isOpen && !window.IsEndless, start, end);
    }

    /// <summary>The seconds until the window ends; -1 when it is shut or has no end.</summary>
    public static double GetOfferTimeRemain(DBShopItem item, DateTime now) =>
        ShopUtils.GetTimeOffer(item, now) is (true, _, var end) ? (end - now).TotalSeconds : -1;

    /// <summary>For a countdown: 0 once the window is shut, and infinity for a row that has none.</summary>
    public static double GetSecondsLeft(DBShopItem item) =>
        item.cond_type is "" or Suggest || WindowOf(item).IsEndless
            ? double.PositiveInfinity
            : Math.Max(0, GetOfferTimeRemain(item, MyTimeManager.Now));

    public static OfferWindow WindowOf(DBShopItem item) => new(item.data.duration, item.data.repeat);

    static (bool IsFuse, string Key) KeyOf(DBShopItem item, string fuseItemKey) =>
        OfferFuseMgr.IsFuseOffer(item) && fuseItemKey != "" ? (true, fuseItemKey) : (false, item.name_code);

    static DateTime? StartOf(DBShopItem item, string fuseItemKey)
    {
        var (isFuse, key) = KeyOf(item, fuseItemKey);
        return item.data.start_time ?? DBHelper.GetOfferStartTime(isFuse, key);
    }
}
