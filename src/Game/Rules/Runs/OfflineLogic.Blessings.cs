using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What the helps of one run cost. The run itself keeps what was bought.
public static partial class OfflineLogic
{
    /// <summary>How many more speed-ups the player can have for an ad, in all his life.</summary>
    public static int GetSpeedUpAdsLeft() => Math.Max(0, DBHelper.GetConfigInt("speed_up_max_use", 20) - DBHelper.State.count_speed_up_ad);

    public static int GetSpeedUpPrice() => DBHelper.GetConfigInt("speed_up_price_ruby", 100);

    /// <summary>The caller has shown the ad.</summary>
    public static BaseResponse SpeedUpForAd() => Operation(gameData =>
    {
        if (GetSpeedUpAdsLeft() == 0) return Refuse<BaseResponse>(ErrorCode.SHOP_SOLD_OUT);

        gameData.data.count_speed_up_ad++;
        return Done<BaseResponse>();
    });

    public static BaseResponse SpeedUpForRuby() => Operation(gameData =>
    {
        int price = GetSpeedUpPrice();
        if (LacksRuby<BaseResponse>(gameData, price) is { } refusal) return refusal;

        DBHelper.DecreaseRuby(gameData, price, "speed_up", Details(("count", gameData.data.count_speed_up_ad)));
        gameData.data.count_buy_speed_up++;
        return Done<BaseResponse>();
    });

    /// <summary>The caller has shown the ad.</summary>
    public static BaseResponse BlessForAd() => Operation(gameData =>
    {
        gameData.data.count_blessing_magnet_ad++;
        return Done<BaseResponse>();
    });

    public static BaseResponse BlessForRuby(string blessing, int level, int price) => Operation(gameData =>
    {
        if (LacksRuby<BaseResponse>(gameData, price) is { } refusal) return refusal;

        DBHelper.DecreaseRuby(gameData, price, "popup_blessing", Details(("blessing_type", blessing), ("blessing_level", level)));
        gameData.data.count_blessing_magnet_ruby++;
        return Done<BaseResponse>();
    });
}
