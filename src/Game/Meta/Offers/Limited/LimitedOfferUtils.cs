/*
 * Records deeds of the player as text in the saved game, and filters the shop's limited offers by
 * them. GetListLimitedOffers reads the player's segment once and puts each row through
 * CanShowLimitedOfferItem, which tests a row's trigger against recorded deeds and its condition
 * against the player's present state. Asking is not free of effects, since a row that passes has
 * its window begun.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Offers;

/// <summary>Notes the deeds of the player that can bring up a limited offer, and tells which of those he may have.</summary>
public static partial class LimitedOfferUtils
{
    /// <summary>The deeds; the names are stored keys.</summary>
    public enum TriggerType
    {
        LevelUpAccount, Lose, Win, OpenChestS, AdsWatch, Fuse, FuseSeri, FuseS, FuseSSeri, LevelUpHero, ClaimPatrol, LevelUpEquipment,
        LevelUpEquipmentS, OpenChest, UpgradeTalent, UpgradeTalentSeri, OpenChestHeroShard, EvolveHero, UnlockHero, LoseSeri, WinSeri,
        FinishChap, SpendRuby, EarnRuby, SpendGold, EarnGold, EquipAlchemyStone, PlayDailyChallenge, FuseAlchemyStone, LevelUpPet,
        LevelUpPetS,
    }

    /// <summary>What an offer's condition can ask of the player; rows hold these names.</summary>
    public enum ConditionType
    {
        /// <summary>
        /// Each name needs its own case in ValueOf. Without one the value is empty, and a condition
        /// that names it fails.
        /// </summary>
        LevelAccount, LoseSeri, WinSeri, BestChapter, AdsCount, RubyRemain, RubySpent, GoldRemain, GoldSpent, EquipmentSlot, BoughtOffer,
        ClaimPatrolCount, NotEnoughRune, NotEnoughtEquipmentMaterial,
    }

    public static void RecordTrigger(DBGameData? gameData, TriggerType trigger, int value, bool forceSave = false) =>
        RecordTrigger(gameData, trigger, $"{value}", forceSave);

    public static void RecordTrigger(DBGameData? gameData, TriggerType trigger, string value, bool forceSave = false)
    {
        // Only the latest value of a deed is kept, under the enum's name. Without forceSave the
        // change waits in memory for a later save.
        gameData?.data.limited_offer_data.trigger_limited_offer[$"{trigger}"] = value;
        if (forceSave) DBHelper.SaveGameData(gameData);
    }

    /// <summary>
    /// Once removed, the deed reads as empty, so pieces of a trigger that name it fail until it is
    /// recorded again.
    /// </summary>
    public static void RemoveTrigger(string triggerName)
    {
        DBHelper.State.limited_offer_data.trigger_limited_offer.Remove(triggerName);
        DBHelper.SaveGameData();
    }

    public static void RemoveAllTriggers()
    {
        DBHelper.State.limited_offer_data = new();
        DBHelper.SaveGameData();
    }

    public static List<DBShopItem> GetListLimitedOffers()
    {
        var segment = DBHelper.State.GetUserSegement();
        return DBHelper.GetListShopItemsByCategory(ShopCategory.LimitedOffer).FindAll(row => CanShowLimitedOfferItem(row, segment));
    }

    /// <summary>Begins the row's window when all else holds for the first time.</summary>
    public static bool CanShowLimitedOfferItem(DBShopItem shopItem, MyUserSegment userSegment)
    {
        if (!Admits(shopItem.data.user_segment, userSegment)) return false;
        // The test switch comes after the segment but before stock, deeds and time, so testers see
        // sold-out rows too, and no window begins.
        if (Constants.TEST_SHOP_ITEM) return true;
        if (QLAdUtils.CheckRemoveAds() && GachaManager.HasRemoveAds(shopItem.box)) return false;
        if (ShopUtils.IsHeroOfferTooEarly(shopItem) || !ShopUtils.IsInStock(shopItem)) return false;
        // A row without a cond_type needs no season, deed or window: being in stock is enough.
        if (shopItem.cond_type == "") return true;

        // The time check stands last because it begins the window. Moved ahead of the triggers, it
        // would let time run on an offer the player cannot see yet.
        return !ShopUtils.IsOutOfSeason(shopItem)
            && CheckTriggers(shopItem.data.trigger, isCondition: false)
            && CheckTriggers(shopItem.data.condition, isCondition: true)
            && ShopOfferUtils.CheckTimeAvail(passCondition: true, shopItem);
    }

    /// <summary>
    /// A player of unknown segment is admitted to every row, and so is everyone to a row that names
    /// none. Ad_NonSpender takes any segment with Ad_ in its name; other values must match exactly.
    /// </summary>
    static bool Admits(string wanted, MyUserSegment segment) => segment == MyUserSegment.Unknow || wanted switch
    {
        "" or nameof(MyUserSegment.Unknow) => true,
        "Ad_NonSpender" => $"{segment}".Contains("Ad_"),
        _ => wanted == $"{segment}",
    };
}
