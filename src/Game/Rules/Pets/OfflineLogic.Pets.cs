using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Net;
using Gildrun.Services;
using Trigger = Gildrun.Meta.Offers.LimitedOfferUtils.TriggerType;

namespace Gildrun.Rules;

// Taking pets along and feeding them. As with gear, a screen's check says what the player agreed to, and the stored rows decide.
public static partial class OfflineLogic
{
    /// <summary>When a level of a pet is offered for an ad; no rule of theirs ever offers one.</summary>
    static AdUpgradeData FreePetLevel => DBHelper.GetAdUpgradeData(nameof(GameFeature.UpgradePet));

    /// <summary>Answers only: pets are raised by food.</summary>
    public static LevelUpHeroResponse LevelUpPet(PetModel petModel) => new() { success = 1 };

    /// <summary>Puts the pet into a place. It does not leave another one by itself.</summary>
    public static BaseResponse DoEquip(PetModel model, PetSlot petSlot) => OnPet<BaseResponse>(model, (_, pet, _) =>
    {
        if (pet.m_IsMergeMaterial) return Refuse<BaseResponse>(ErrorCode.NONE);

        var slots = DBHelper.GetPlayerEquipment();
        slots.SetPet(petSlot, pet.m_Uid);
        SaveLoadout(slots);
        return Done<BaseResponse>();
    });

    public static BaseResponse DoUnEquip(PetModel model) => Operation(_ =>
    {
        TakeOff([model.m_Uid]);
        return Done<BaseResponse>();
    });

    public static BaseResponse DoUpgradePet(UpgradeEquipmentRequire require, PetModel model) => OnPet(model, (gameData, pet, row) =>
    {
        bool isFree = require.can_free_ad_upgrade;
        if (!isFree && !require.can_upgrade) return Refuse<BaseResponse>(require.error_code);
        if (pet.m_Level != model.m_Level) return Refuse<BaseResponse>(ErrorCode.NONE);

        var now = PetUtils.GetUpgradeValue(pet);
        bool isOpen = isFree ? FreePetLevel.isShowingAdUpgrade && now.error_code != ErrorCode.EQUIPMENT_LEVEL_LIMIT : now.can_upgrade;
        if (!isOpen) return RefuseLevel(now);

        if (isFree) FreePetLevel.SetShowAdUpgrade(false);
        else
        {
            PayFood(gameData, pet, 1, DBHelper.GetPetUpgradeByLevel(pet.m_Level), "upgrade_pet");
            FreePetLevel.CountPaidUpgrade();
        }
        RaisePet(row, 1);
        LimitedOfferUtils.RecordTrigger(gameData, pet.special > 0 ? Trigger.LevelUpPetS : Trigger.LevelUpPet, row.level);
        return Done<BaseResponse>();
    });

    /// <summary>All the levels that the player can pay now. They set no offer's trigger.</summary>
    public static BaseResponse DoUpgradeMaxPet(UpgradeEquipmentRequire require, PetModel model) => OnPet(model, (gameData, pet, row) =>
    {
        if (!require.can_upgrade) return Refuse<BaseResponse>(require.error_code);
        if (pet.m_Level != model.m_Level) return Refuse<BaseResponse>(ErrorCode.NONE);

        var now = PetUtils.GetUpgradeValue(pet);
        if (!now.can_upgrade) return RefuseLevel(now);

        var price = new DBPetUpgrade
        {
            gold = now.max_need_gold,
            ruby = now.max_need_ruby,
            material = now.max_need_material,
            evolve_material = now.max_need_speical_material,
        };
        PayFood(gameData, pet, now.maxlevelup, price, "upgrade_max_pet");
        RaisePet(row, now.maxlevelup);
        return Done<BaseResponse>();
    });

    static void PayFood(DBGameData gameData, PetModel pet, int levels, DBPetUpgrade price, string location)
    {
        Dictionary<string, string> About() => PetDetails(pet, pet.m_Level + levels);
        if (price.gold > 0) DBHelper.DecreaseGold(gameData, price.gold, location, About());
        if (price.ruby > 0) DBHelper.DecreaseRuby(gameData, price.ruby, location, About());
        Pay(ref gameData.data.pet_material, price.material, "pet_material");
        Pay(ref gameData.data.pet_evolve_material, price.evolve_material, "pet_evolve_material");

        void Pay(ref int held, int amount, string asset)
        {
            if (amount <= 0) return;

            var change = GameTracking.Change(amount, held, held - amount);
            change.AddRange(About());
            held -= amount;
            GameTracking.TrackAssetDecrease(gameData, asset, location, change);
        }
    }

    static void RaisePet(DBPlayerPetItem row, int levels)
    {
        SavePetLevel(row, row.level + levels);
        NoteFirstGrowth();
        Deeds.Record(Deed.ReachPetLevel, row.level);
        Deeds.Record(Deed.UpgradePet, levels);
    }

    static void SavePetLevel(DBPlayerPetItem row, int level)
    {
        row.level = level;
        row.onNew = 0;
        DBHelper.AddNewItem(row);
        TaskCreator.AddTaskUpdatePlayerPetItem(row);
    }

    /// <summary>The first pet that grows brings an offer, and lets it show at once; so does the first epic one.</summary>
    static void NoteFirstGrowth(int madeRarity = 0)
    {
        Note(GameConfigManager.PET_UPGRADE_TIME);
        if (madeRarity > (int)ItemRarity.Rare) Note(GameConfigManager.PET_UPGRADE_EPIC);

        static void Note(string deed)
        {
            if (DBHelper.GetUserPropertyInt(deed) > 0) return;

            DBHelper.SetUserProperty(DBHelper.CurrentGameData, deed, "1");
            DBHelper.ClearOfferPopupTime(PetUtils.AnyOffer);
        }
    }

    static Dictionary<string, string> PetDetails(PetModel pet, int level) =>
        Details(("item_name_code", pet.m_Namecode), ("item_id", pet.m_Uid), ("item_level", level));

    /// <summary>An operation on a pet as it is stored now, whatever a screen remembers of it. One that is gone is refused.</summary>
    static T OnPet<T>(PetModel model, Func<DBGameData, PetModel, DBPlayerPetItem, T> steps) where T : BaseResponse, new() =>
        Operation(gameData => DBHelper.GetPlayerPetByUID(model.m_Uid) is { } row && DBHelper.GetPlayerPetFromDB(row) is { } pet
            ? steps(gameData, pet, row)
            : Refuse<T>(ErrorCode.NONE));
}
