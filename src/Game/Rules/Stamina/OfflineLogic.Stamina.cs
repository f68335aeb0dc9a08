/*
 * Changes the player's stamina and revives, and answers with the game data. GainStamina tops up
 * what regenerates, while BuyStamina finds a pack and lets BuyStaminaPack choose by price unit
 * between an ad, rubies and a money purchase. Granted packs end in StaminaBought, which stores the
 * purchase row and builds the answer. A pack may lift the value above the maximum, but
 * regeneration stops there. Refusals come before the first change, so a refused purchase or revive
 * costs nothing.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// Stamina and revives.
public static partial class OfflineLogic
{
    const string Stamina = "stamina";

    /// <summary>Adds what regenerated, up to the maximum, and starts the next period.</summary>
    public static GainStaminaResponse GainStamina(int amountGain)
    {
        var current = DBHelper.GetGameData();
        var answer = new GainStaminaResponse { success = 1, data = new GainStaminaData { game_data = current } };
        int most = GameUtils.GetMaxStamina();
        // A value above the maximum, as a pack can leave it, must return here: the Math.Min below
        // would otherwise cut it down. Missing or non-regenerating stamina is left alone too, and
        // the answer is still a success.
        if (current?.stamina is not { type: DBStamina.Regenerating } stamina || stamina.value >= most) return answer;

        return WhenDue(gameData =>
        {
            int before = stamina.value;
            // The sum is made in long so that a huge gain can't overflow, and a negative gain
            // counts as zero. With 28 held, a gain of 5 and a maximum of 30, the result is 30.
            stamina.value = (int)Math.Min((long)before + Math.Max(0, amountGain), most);
            stamina.start_time = MyTimeManager.Now;
            GameTracking.TrackAssetIncrease(gameData, Stamina, "min", GameTracking.Change(amountGain, before, stamina.value));
            return answer;
        });
    }

    /// <summary>Buys a pack. The caller has shown the advertisement, or made the purchase that <paramref name="data"/> tells of.</summary>
    public static void BuyStamina(int staminaId, PurchaseItemData? data, Answered<BuyStaminaResponse>? callback)
    {
        var pack = DBHelper.GetList<DBStaminaConfig>().Find(row => row.staminaId == staminaId);
        var answer = Operation(gameData => BuyStaminaPack(gameData, pack, data));
        // An unknown pack is refused inside the operation, so the log and the ad's time are
        // written only for a purchase that went through.
        if (answer.success > 0 && pack is not null)
        {
            QLGameLog.BuyStamina(pack.price_unit, data);

            // A preference is no part of the transaction, so it waits for its end.
            if (pack.price_unit == StaminaUtils.ForAd) GamePlayerPrefs.SetLastTimeNow(GamePlayerPrefs.LAST_TIME_STAMINA_ADS);
        }
        // Told last, so that the callback already finds the time of the ad stored.
        APIHelper.Tell(answer, callback);
    }

    /// <summary>Uses up a revive; the caller has made sure that one is held.</summary>
    public static UsingReviveResponse UsingRevive(string location) => Operation(gameData =>
    {
        int before = gameData.revive;
        // Stops at zero: 2 becomes 1, and 0 stays 0 with the answer still a success.
        gameData.revive = Math.Max(0, before - 1);
        GameTracking.TrackAssetDecrease(gameData, "revive", location, GameTracking.Change(1, before, gameData.revive));
        return Revived(gameData);
    });

    /// <param name="ruby">The price.</param>
    /// <param name="revive_count">Which revive of the run this is.</param>
    public static UsingReviveResponse UsingReviveRuby(int ruby, int revive_count) => Operation(gameData =>
    {
        // The held revives are not touched on this path; the rubies alone pay, and they are
        // checked before any are taken.
        if (LacksRuby<UsingReviveResponse>(gameData, ruby, ErrorCode.REVIVE_RUBY_NOT_ENOUGH) is { } refusal) return refusal;

        DBHelper.DecreaseRuby(gameData, ruby, $"revive_x{revive_count}", Details(("revive_count", revive_count)));
        return Revived(gameData);
    });

    static UsingReviveResponse Revived(DBGameData gameData) => new() { success = 1, data = new UsingReviveData { game_data = gameData } };

    /// <summary>
    /// Compares with "at least", since a bought pack can carry the value past the maximum.
    /// </summary>
    static bool IsStaminaFull(DBGameData gameData) => gameData.stamina.value >= GameUtils.GetMaxStamina();

    static BuyStaminaResponse BuyStaminaPack(DBGameData gameData, DBStaminaConfig? pack, PurchaseItemData? purchase)
    {
        if (pack is null) return Refuse<BuyStaminaResponse>(ErrorCode.STAMINA_NOT_FOUND);

        // The row counts purchases of this pack within the current time frame; the branches below
        // pass it on to be stored.
        var bought = DBHelper.GetPlayerStamina(pack.staminaId, StaminaUtils.GetTimeFrameNow());
        // The order of the arms matters: the refusals for ads and rubies must stand before the
        // arms that grant. A "usd" pack without purchase data matches none of them and falls
        // through to STAMINA_NOT_FOUND. For rubies, the purchase runs only when LacksRuby answers
        // null.
        return pack.price_unit switch
        {
            "usd" when purchase is not null => BuyUnlimitedStamina(gameData, pack, bought, purchase),
            "ad" or "ruby" when gameData.stamina.type != DBStamina.Regenerating =>
                Refuse<BuyStaminaResponse>(ErrorCode.STAMINA_REACH_LIMIT),
            "ad" when StaminaUtils.GetCount(pack) < 1 => Refuse<BuyStaminaResponse>(ErrorCode.STAMINA_REACH_LIMIT),
            "ad" => AddStaminaPack(gameData, pack, bought, QLGameLogCode.stamina_ads),
            "ruby" => LacksRuby<BuyStaminaResponse>(gameData, pack.price) ?? BuyStaminaForRuby(gameData, pack, bought),
            _ => Refuse<BuyStaminaResponse>(ErrorCode.STAMINA_NOT_FOUND),
        };
    }

    /// <summary>
    /// Checks no balance itself, so LacksRuby must have passed first.
    /// </summary>
    static BuyStaminaResponse BuyStaminaForRuby(DBGameData gameData, DBStaminaConfig pack, DBPlayerStamina bought)
    {
        Deeds.Record(Deed.BuyStaminaByRuby);
        DBHelper.DecreaseRuby(gameData, pack.price, Stamina, Details(("detail", pack.staminaId)));
        return AddStaminaPack(gameData, pack, bought, QLGameLogCode.stamina_ruby);
    }

    /// <summary>
    /// Adds the whole pack without regard to the maximum: 28 held and a pack of 20 make 48, and
    /// GainStamina then adds nothing until the value is below the maximum again. The row's count
    /// must rise before StaminaBought stores the row.
    /// </summary>
    static BuyStaminaResponse AddStaminaPack(DBGameData gameData, DBStaminaConfig pack, DBPlayerStamina bought, string eventCode)
    {
        gameData.stamina.value = Amounts.Add(gameData.stamina.value, pack.value);
        bought.count++;
        gameData.data.count_buy_stamina_item++;
        QLGameLog.LogEvent(eventCode);
        return StaminaBought(gameData, bought, pack.value);
    }

    /// <summary>
    /// Sets the value to that of the pack instead of adding to it. Once the type is no longer
    /// Regenerating, GainStamina changes nothing and packs for ads or rubies are refused. The
    /// answer reports 1 rather than the pack's value, and the row's count stays as it is.
    /// </summary>
    static BuyStaminaResponse BuyUnlimitedStamina(
        DBGameData gameData, DBStaminaConfig pack, DBPlayerStamina bought, PurchaseItemData purchase)
    {
        gameData.stamina.type = DBStamina.Unlimited;
        gameData.stamina.value = pack.value;
        GameTracking.TrackPurchase(gameData, 1, "statmina", purchase, pack.price);
        KeepReceipt($"{pack.staminaId}", Stamina, purchase.iap_id);
        QLGameLog.LogEvent(QLGameLogCode.stamina_buy);
        return StaminaBought(gameData, bought, 1);
    }

    /// <summary>
    /// The value is what the answer reports as bought, not the balance, which travels in the game
    /// data.
    /// </summary>
    static BuyStaminaResponse StaminaBought(DBGameData gameData, DBPlayerStamina bought, int value)
    {
        Deeds.Record(Deed.GetStamina);
        DBHelper.AddNewItem(bought);
        TaskCreator.AddTaskUpdateStamina(bought);
        var data = new BuyStaminaData { stamina_type = gameData.stamina.type, stamina_value = value, game_data = gameData };
        data.player_stamina = bought;
        return new BuyStaminaResponse { success = 1, data = data };
    }
}
