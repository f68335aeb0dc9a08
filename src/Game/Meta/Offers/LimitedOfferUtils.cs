using Gildrun.Data;

namespace Gildrun.Meta.Offers;

/// <summary>Notes the deeds of the player that can bring up a limited offer.</summary>
public static class LimitedOfferUtils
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
        LevelAccount, LoseSeri, WinSeri, BestChapter, AdsCount, RubyRemain, RubySpent, GoldRemain, GoldSpent, EquipmentSlot, BoughtOffer,
        ClaimPatrolCount, NotEnoughRune, NotEnoughtEquipmentMaterial,
    }

    public static void RecordTrigger(DBGameData? gameData, TriggerType trigger, int value, bool forceSave = false) =>
        RecordTrigger(gameData, trigger, $"{value}", forceSave);

    public static void RecordTrigger(DBGameData? gameData, TriggerType trigger, string value, bool forceSave = false)
    {
        gameData?.data.limited_offer_data.trigger_limited_offer[$"{trigger}"] = value;
        if (forceSave) DBHelper.SaveGameData(gameData);
    }
}
