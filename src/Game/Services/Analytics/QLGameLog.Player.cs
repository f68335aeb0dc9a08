/*
 * Turns the player's saved state into user properties and reports purchases. The method that takes
 * a player and game data collects the values and sends each through the two-string overload, which
 * drops keys that are not enabled and values that have not changed. Segment, currency and purchase
 * have methods of their own, so they can be refreshed alone.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Services;

// What the log remembers about the player.
public static partial class QLGameLog
{
    /// <summary>Notes who plays and how far they are; without arguments, the current player.</summary>
    public static void SetFirebaseUserProperty(DBPlayer? player = null, DBGameData? gameData = null)
    {
        player ??= DBHelper.GetPlayer();
        gameData ??= DBHelper.GetGameData();
        // Without a player or game data nothing is noted, not even the half that is known.
        if (player is null || gameData is null) return;

        SetFirebaseUserProperty_UserSegment(gameData);
        SetCurrencyProperty(gameData);
        SetPurchaseProperty(gameData.data);
        var properties = GameTracking.Details(
            (UserProperty.PLAYER_ID, player.uid), (UserProperty.USERNAME, player.username),
            (UserProperty.CONFIG_SET_NAME, MyFirebase.GetConfigSetName()), (UserProperty.VERSION_CODE, Constants.CONFIG_VERSION),
            (UserProperty.LEVEL, gameData.level), (UserProperty.EXP, gameData.exp), (UserProperty.STAMINA, gameData.stamina.value),
            (UserProperty.ITEM_COLLECTED, gameData.data.item_collected),
            (UserProperty.AD_WATCHED, gameData.data.ad_watched), (UserProperty.INTER_WATCHED, gameData.data.inter_watched));
        foreach (var (key, value) in properties) SetFirebaseUserProperty(key, value);
    }

    public static void SetFirebaseUserProperty_UserSegment(DBGameData? gameData)
    {
        // Test mode or a tester gives the Tester group before the game data is looked at, so test
        // play does not count in the real groups.
        var segment = Constants.TEST_MODE || GameUtils.IsTester() ? MyUserSegment.Tester : UserSegmentManager.GetUserSegment(gameData);
        SetFirebaseUserProperty(UserProperty.USER_SEGMENT, segment.ToString());
    }

    /// <summary>
    /// What the player holds comes first, then what he has spent, ruby before gold: "50 | 2000 | 10
    /// | 300".
    /// </summary>
    public static void SetCurrencyProperty(DBGameData gameData) => SetFirebaseUserProperty(
        UserProperty.CURRENCY, $"{gameData.ruby} | {gameData.gold} | {gameData.data.ruby_spent} | {gameData.data.gold_spent}");

    /// <summary>Follows every completed purchase in the store.</summary>
    public static void LogPurchaseEvent(string eventName, PurchaseItemData purchase)
    {
        SimpleLog.Log($"IAP: log purchase {eventName} {purchase.validPurchase} {purchase.iap_id} {purchase.price}");
        // A tester's purchase stays in the simple log and is not passed on to MirrowGameUA.
        if (!GameUtils.IsTester()) MirrowGameUA.SendPurchase(purchase);
    }

    internal static void SetPurchaseProperty(DBUserProperty state) =>
        SetFirebaseUserProperty(UserProperty.PURCHASE, $"{state.usd_spent} | {state.purchase_count}");
}
