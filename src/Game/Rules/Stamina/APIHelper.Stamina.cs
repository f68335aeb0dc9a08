/*
 * Hands stamina and revive requests to OfflineLogic; the methods that get an answer back pass it
 * to the callback through Tell, while BuyStamina gives its callback away, as OfflineLogic tells
 * that answer after its own closing steps.
 */
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// Stamina and revives.
public static partial class APIHelper
{
    public static void GainStamina(int amount, Answered<GainStaminaResponse>? callback) => Tell(OfflineLogic.GainStamina(amount), callback);

    public static void BuyStamina(int staminaId, PurchaseItemData? purchase, Answered<BuyStaminaResponse>? callback) =>
        OfflineLogic.BuyStamina(staminaId, purchase, callback);

    public static void UsingRevive(string location, Answered<UsingReviveResponse>? callback) =>
        Tell(OfflineLogic.UsingRevive(location), callback);

    public static void UsingReviveRuby(int ruby, int reviveCount, Answered<UsingReviveResponse>? callback) =>
        Tell(OfflineLogic.UsingReviveRuby(ruby, reviveCount), callback);
}
