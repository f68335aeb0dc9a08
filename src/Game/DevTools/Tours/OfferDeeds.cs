using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.DevTools;

/// <summary>What a player does, through the game's rules and without their screens, that brings an offer about.</summary>
public static class OfferDeeds
{
    /// <summary>One for each limited offer.</summary>
    public static Action[] ForLimitedOffers => [LoseTwice, SpendAllGold, RaiseAWeapon, WatchTenAds, LearnTalents, () => Fight(wins: true)];

    static DBGameData Player => DBHelper.CurrentGameData;

    public static void Fight(bool wins) => OfflineLogic.FinishWorld(wins, new RoomModel { m_WorldID = UserData.GetBestWorld() }, 60, null);

    public static void LoseTwice()
    {
        Fight(wins: false);
        Fight(wins: false);
    }

    public static void SpendAllGold()
    {
        DBHelper.IncreaseGold(Player, 3000, nameof(OfferDeeds));
        DBHelper.DecreaseGold(Player, Player.gold, nameof(OfferDeeds));
    }

    public static void WatchTenAds()
    {
        for (int ad = 0; ad < 10; ad++) GameTracking.TrackRewardAds(nameof(OfferDeeds));
    }

    /// <summary>Until the next one wants a rune, and he has none.</summary>
    public static void LearnTalents()
    {
        OfflineLogic.Grant(new OfferData { gold = 50_000_000 }, nameof(OfferDeeds));
        Player.data.rune = OfflineLogic.NextTalentNeedsRune ? 1 : 0;

        // A talent that waits for the player's level does not ask for its rune yet.
        var farthest = DBHelper.GetUpgradePrice(OfflineLogic.CheckUpgradeStatus().number + OfflineLogic.TalentsPerRune);
        Player.level = Math.Max(Player.level, farthest?.unlock_level ?? 0);
        while (OfflineLogic.CheckUpgradeStatus() is { can_upgrade: true } next) OfflineLogic.DoUpgrade(next);
    }

    /// <summary>With gold and some material to raise it; answers its uid.</summary>
    public static string WearANewWeapon()
    {
        var supplies = Weapons(1, ItemRarity.Epic);
        supplies.gold = 5_000_000;
        string uid = OfflineLogic.Grant(supplies, nameof(OfferDeeds)).data!.equipments[0].uid;
        Player.data.material[nameof(EquipmentType.weapon)] = 40;
        OfflineLogic.DoEquip(DBHelper.GetPlayerEquipmentItemByUid(uid)!);
        return uid;
    }

    /// <summary>Puts on a new weapon, and raises it until its material is gone.</summary>
    public static void RaiseAWeapon()
    {
        string uid = WearANewWeapon();
        while (DBHelper.GetPlayerEquipmentItemByUid(uid) is { } weapon && EquipmentUtils.GetUpgradeValue(weapon) is { can_upgrade: true } next)
            OfflineLogic.DoUpgradeEquipment(next, weapon);
    }

    public static void FindAPair()
    {
        OfflineLogic.Grant(Weapons(2, ItemRarity.Rare), nameof(OfferDeeds));
        Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT);
    }

    static OfferData Weapons(int count, ItemRarity rarity) => GachaManager.GetByBoxItemByName("Weapon", "MagicStaff", count, (int)rarity)!;
}
