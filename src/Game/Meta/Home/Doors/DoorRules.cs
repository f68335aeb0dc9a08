/*
 * Supplies conditions, counts and signs in the shapes that HomeDoor takes, read from the player's
 * data at each call. The class keeps no state itself; looks at the piggy bank are counted in
 * GamePlayerPrefs. CountLookAtPiggyBank, AdmitsToPass and LogGiftDay store, show or log something,
 * so they suit an event and not a check repeated at every refresh.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Quests;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>When single doors stand, call and let the player in.</summary>
static class DoorRules
{
    const int ClanLeader = 1, MostPiggyDelays = 3;
    const string PiggyDelay = "piggy_delay";

    public static Func<int> When(Func<bool> calls) => () => calls() ? 1 : 0;

    /// <summary>What can be worn comes before what can grow; anything else has the plain badge.</summary>
    public static string? LoadoutSign()
    {
        var gear = DBHelper.GetListPlayerEquipmentItems(getPerkStat: false);
        if (gear.Exists(EquipmentUtils.CanEquipEquipment) || PetUtils.CanEquipSome()) return "ui/plus";
        return EquipmentUtils.CanUpgradeEquipment() || PetUtils.CanUpgradePet() ? "ui/up" : null;
    }

    /// <summary>
    /// A hero that can be upgraded makes this true while the sign stays null, which leaves the
    /// plain badge.
    /// </summary>
    public static bool LoadoutCalls() => LoadoutSign() is not null || DBHelper.CanUpgradeAnyHero();

    /// <summary>
    /// The pattern also fails on null clan data, which then counts as 0.
    /// </summary>
    public static int CountClanRequests() =>
        DBHelper.State.clan_data is { clan_request_type: > 0, clan_role: ClanLeader } clan ? clan.request_count : 0;

    public static bool FriendsCall() =>
        DBHelper.State is { friend_have_request: > 0 } or { friend_can_send_gift: > 0 } or { friend_can_receive_gift: > 0 };

    /// <summary>
    /// With 5 goals, levels 0 to 4 pass and level 5 ends it, whatever the shop still lists.
    /// </summary>
    public static bool HasPiggyBank() =>
        DBHelper.State.piggy_bank_level < DBHelper.GetPiggyBankGoals().Count
        && DBHelper.GetListShopItemsByCategory(nameof(GameFeature.PiggyBank)).Count > 0;

    /// <summary>A full bank that the player keeps looking at without buying makes way for the next one.</summary>
    public static void CountLookAtPiggyBank()
    {
        if (!DBHelper.CanGetPiggyBank()) return;
        // From a stored 0, four looks raise the count to 4; the fifth finds 4 > 3 and upgrades.
        int looks = GamePlayerPrefs.GetInt(PiggyDelay);
        if (looks > MostPiggyDelays) DBHelper.UpgradePiggyBank();
        else GamePlayerPrefs.SetInt(PiggyDelay, looks + 1);
    }

    public static bool AdmitsToPass()
    {
        if (!InternetHelper.CanPlayWithNoInternet("bp_require_internet"))
        {
            Toast.ShowNoInternet();
            return false;
        }
        var (isRunning, season) = BattlePassUtils.GetRunningSeason();
        int level = BattlePassUtils.GetCurrentBPLevel();
        if (isRunning) QLGameLog.LogEvent(QLGameLogCode.battle_pass_click_home, ("level", level), ("season_id", season));
        else Toast.Show(LanguageUtils.GetLocalizeShort("Home/pass_over"));
        return isRunning;
    }

    public static void LogGiftDay(string eventName) => QLGameLog.LogEvent(eventName, ("day", DBHelper.GetCurrentDailyRewardDay()));

    /// <summary>
    /// Asks only whether the condition is met, so it can be true before the feature has been
    /// announced.
    /// </summary>
    public static bool MayRemoveAds() => GameFeaturesUtils.CanUnlockFeature(GameFeature.RemoveAds) && !QLAdUtils.CheckRemoveAds();
}
