using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Net;

namespace Gildrun.Rules;

// What helps a player who is short, and the chests that let him choose.
public static partial class OfflineLogic
{
    const string GoldPopup = "popup_buy_gold";

    public static BuyGoldPopupResponse BuyGoldRubyPopup(int ruby, int gold) => Operation(gameData =>
    {
        if (LacksRuby<BuyGoldPopupResponse>(gameData, ruby) is { } refusal) return refusal;

        if (ruby > 0) DBHelper.DecreaseRuby(gameData, ruby, GoldPopup);
        if (gold > 0) DBHelper.IncreaseGold(gameData, gold, GoldPopup);
        return new BuyGoldPopupResponse { success = 1, data = new BaseRewardData { gold = gold } };
    });

    public static BuyGoldPopupResponse BuyGoldAdPopup(int gold) => BuyGoldRubyPopup(ruby: 0, gold);

    public static WatchAdsRubyResponse WatchAdsRuby(int ruby) => Operation(gameData =>
    {
        if (ruby > 0) DBHelper.IncreaseRuby(gameData, ruby, "home_ad_ruby");
        return new WatchAdsRubyResponse { success = 1, data = new BaseRewardData { ruby = ruby } };
    });

    /// <summary>Grants what was missing for an ad that the caller has shown, while the day has ads left for that kind.</summary>
    public static BaseRewardResponse WatchAdForResource(ItemRewardDataConfig missing) => Operation(gameData =>
    {
        var bundle = missing.ConvertToOfferData();
        if (ResourceAdUtils.GetAdsLeft(missing.type) < 1) return Refuse<BaseRewardResponse>(ErrorCode.SHOP_FREE_TIME_LIMIT);

        ResourceAdUtils.CountAd(missing.type);
        return Granted(bundle, gameData, ResourceAdUtils.Place);
    });

    /// <summary>Trades one selection chest that the player holds for one of its choices.</summary>
    public static BaseRewardResponse OpenSelectionChest(ChestSelectItemType kind, ItemRewardData chest, string nameCode) =>
        Operation(gameData =>
        {
            int held = ChestSelectUtils.CountHeld(kind, chest);
            var choice = ChestSelectUtils.GetChoices(kind, chest).Find(choice => choice.name_code == nameCode);
            if (held < 1 || choice is null) return Refuse<BaseRewardResponse>(ErrorCode.SHOP_WRONG_TYPE);

            ChestSelectUtils.SetHeld(kind, chest, held - 1);
            return Granted(choice.ConvertToOfferData(), gameData, chest.special > 0 ? "open_chest_select_item_S" : "open_chest_select_item");
        });
}
