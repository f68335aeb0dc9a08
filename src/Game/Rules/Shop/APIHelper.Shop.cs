using Gildrun.Rules;

namespace Gildrun.Net;

// Gold and rubies outside the shop's rows.
public static partial class APIHelper
{
    public static void BuyGoldRubyPopup(int ruby, int gold, Answered<BuyGoldPopupResponse>? callback) =>
        Tell(OfflineLogic.BuyGoldRubyPopup(ruby, gold), callback);

    public static void BuyGoldAdPopup(int gold, Answered<BuyGoldPopupResponse>? callback) => Tell(OfflineLogic.BuyGoldAdPopup(gold), callback);

    public static void WatchAdsRuby(int ruby, Answered<WatchAdsRubyResponse>? callback) => Tell(OfflineLogic.WatchAdsRuby(ruby), callback);
}
