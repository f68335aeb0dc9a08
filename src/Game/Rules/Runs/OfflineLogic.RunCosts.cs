using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What a run costs: stamina and attempts to start it, rubies for better perks in it.
public static partial class OfflineLogic
{
    /// <summary>Whether a run could start; spends nothing.</summary>
    public static BaseResponse CheckStaminaStory(int staminaReduce) =>
        DBHelper.GetGameData() is { } gameData && HasStamina(gameData, staminaReduce)
            ? Done<BaseResponse>()
            : Refuse<BaseResponse>(ErrorCode.STAMINA_NOT_ENOUGH);

    public static BaseResponse StartMission(int staminaReduce) => Operation(gameData =>
    {
        if (!HasStamina(gameData, staminaReduce)) return Refuse<BaseResponse>(ErrorCode.STAMINA_NOT_ENOUGH);

        SpendStamina(gameData, staminaReduce, "start_mission");
        return Done<BaseResponse>();
    });

    /// <summary>Spends one of the day's attempts at an event dungeon, and its stamina.</summary>
    public static BaseResponse StartEvent(DBEvent dbEvent) => Operation(gameData =>
    {
        int attempts = EventUtils.GetAttemp(dbEvent);
        if (attempts >= dbEvent.daily_cap) return Refuse<BaseResponse>(ErrorCode.EVENT_NO_ATTEMPT_LEFT);
        if (!HasStamina(gameData, dbEvent.stamina)) return Refuse<BaseResponse>(ErrorCode.EVENT_NOT_ENOUGH_STAMINA);

        SpendStamina(gameData, dbEvent.stamina, QLGameLogCode.event_start);
        EventUtils.SetAttemp(dbEvent, attempts + 1);
        QLGameLog.LogEvent(QLGameLogCode.event_start, ("event_name", dbEvent.name_code));
        return Done<BaseResponse>();
    });

    /// <summary>Buys the day's attempts at an event dungeon anew.</summary>
    public static BaseResponse RechargeEvent(DBEvent dbEvent) => Operation(gameData =>
    {
        int recharges = EventUtils.GetRecharge(dbEvent);
        if (recharges >= dbEvent.max_recharge) return Refuse<BaseResponse>(ErrorCode.EVENT_NO_RECHARGE_LEFT);
        if (LacksRuby<BaseResponse>(gameData, dbEvent.recharge_price, ErrorCode.EVENT_NOT_ENOUGH_RUBY) is { } refusal) return refusal;

        DBHelper.DecreaseRuby(gameData, dbEvent.recharge_price, "event_recharge", null);
        EventUtils.SetRecharge(dbEvent, recharges + 1);
        EventUtils.SetAttemp(dbEvent, 0);
        QLGameLog.LogEvent(QLGameLogCode.event_recharge, ("event_name", dbEvent.name_code));
        return Done<BaseResponse>();
    });

    /// <summary>Whether the rubies would do; spends nothing.</summary>
    public static BaseResponse CheckRubyReroll(int ruby_require) =>
        DBHelper.GetGameData() is { } gameData
            ? LacksRuby<BaseResponse>(gameData, ruby_require) ?? Done<BaseResponse>()
            : Refuse<BaseResponse>(ErrorCode.NONE);

    public static BaseResponse DoRerollRuby(int count, int ruby_require) => PayForPerks("reroll", count, ruby_require);

    public static BaseResponse DoClaimAllPerksRuby(int count, int ruby_require) => PayForPerks("claim_all_perks", count, ruby_require);

    static BaseResponse PayForPerks(string location, int count, int price) => Operation(gameData =>
    {
        if (LacksRuby<BaseResponse>(gameData, price) is { } refusal) return refusal;

        DBHelper.DecreaseRuby(gameData, price, location, Details(("count", count)));
        return Done<BaseResponse>();
    });

    static bool HasStamina(DBGameData gameData, int cost) =>
        gameData.stamina.type != DBStamina.Regenerating || gameData.stamina.value >= cost;

    /// <summary>Unlimited stamina does not shrink, but counts for the quests all the same.</summary>
    static void SpendStamina(DBGameData gameData, int cost, string location)
    {
        if (gameData.stamina is { type: DBStamina.Regenerating, value: var before } stamina)
        {
            stamina.value -= cost;
            GameTracking.TrackAssetDecrease(gameData, Stamina, location, GameTracking.Change(cost, before, stamina.value));
        }
        Deeds.Record(Deed.SpendStamina, cost);
    }
}
