/*
 * Forwards three gold and ruby requests straight to OfflineLogic, which does the checking, paying
 * and granting and builds the answers returned here.
 */
using Gildrun.Rules;

namespace Gildrun.Net;

// Gold and rubies outside the shop's rows.
public static partial class APIHelper
{
    public static BuyGoldPopupResponse BuyGoldRubyPopup(int ruby, int gold) => OfflineLogic.BuyGoldRubyPopup(ruby, gold);

    public static BuyGoldPopupResponse BuyGoldAdPopup(int gold) => OfflineLogic.BuyGoldAdPopup(gold);

    public static WatchAdsRubyResponse WatchAdsRuby(int ruby) => OfflineLogic.WatchAdsRuby(ruby);
}
