/*
 * Joins the player's pet rows with the pet table into PetModel, and looks up the tables for
 * upgrades and traits. BuildPet does the joining for two paths: the plain one ends in Normalize,
 * and the one for a pet beside a hero ends in CalcMainStat with the hero's health and attack. The
 * lookups by uid fetch the row and pass it on even when it is null, so an unknown uid comes out as
 * a null model.
 */
using Gildrun.Meta.Pets;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBPlayerPetItem> GetListPlayerPet() => GetList<DBPlayerPetItem>();

    public static DBPlayerPetItem? GetPlayerPetByUID(string? uid, List<DBPlayerPetItem>? pets = null) => First(pet => pet.uid == uid, pets);

    public static void DeletePlayerPetId(string uid) => DeletePlayerPetIds([uid]);

    public static void DeletePlayerPetIds(IEnumerable<string>? uids) => DeleteRows<DBPlayerPetItem>(uids);

    public static List<DBPet> GetListPet() => GetList<DBPet>();

    public static DBPet? GetDBPetByNamecode(string? nameCode, List<DBPet>? configs = null) =>
        First(row => row.namecode == nameCode, configs);

    /// <summary>
    /// A pet with exclude_get_random at 1 or more is left out. The pattern lets Pick see only a
    /// list with something in it; an empty one gives null.
    /// </summary>
    public static DBPet? GetRandomPet(int special) =>
        All<DBPet>(row => row.special == special && row.data.exclude_get_random < 1) is [_, ..] pets ? Dice.Pick(pets) : null;

    public static DBPetStat? GetDBPetStatByRarity(int rarity) => First<DBPetStat>(row => row.rarity == rarity);

    public static List<DBPetUpgrade> GetListPetUpgrades() => GetList<DBPetUpgrade>();

    /// <summary>
    /// Not null for a level without a row: it gets the default upgrade for that level.
    /// </summary>
    public static DBPetUpgrade GetPetUpgradeByLevel(int level, List<DBPetUpgrade>? upgrades = null) =>
        First(row => row.level == level, upgrades) ?? DBPetUpgrade.GetDefault(level);

    /// <summary>
    /// Finds the configuration row by the pet's name code. A null pet gets through the lookup and
    /// is turned away by the overload below.
    /// </summary>
    public static PetModel? GetPlayerPetFromDB(DBPlayerPetItem? pet, bool loadPerks = true, bool loadData = true) =>
        GetPlayerPetFromDB(pet, GetDBPetByNamecode(pet?.name_code), loadPerks, loadData);

    /// <summary>Merge material is built without a configuration row; a real pet needs one.</summary>
    public static PetModel? GetPlayerPetFromDB(DBPlayerPetItem? pet, DBPet? dbPet, bool loadPerks, bool loadData)
    {
        // The "and" binds first: a null pet is always refused, while a missing configuration row
        // is refused only for a pet that is not merge material.
        if (pet is null || dbPet is null && !PetUtils.IsMergeMaterial(pet.name_code)) return null;

        var model = BuildPet(pet, dbPet, loadPerks, loadData);
        // Comes last because it works on the filled model. The path with a hero's stats does not
        // call it.
        model.Normalize();
        return model;
    }

    public static PetModel? GetPlayerPetFromDB(DBPlayerPetItem? pet, float heroHP, float heroATK) =>
        GetPlayerPetFromDB(pet, GetDBPetByNamecode(pet?.name_code), heroHP, heroATK, loadPerks: true);

    /// <summary>The pet with the main stats that it has beside such a hero.</summary>
    public static PetModel? GetPlayerPetFromDB(DBPlayerPetItem? pet, DBPet? dbPet, float heroHP, float heroATK, bool loadPerks)
    {
        // Stricter than the plain path: without a configuration row there is no model here, even
        // for merge material.
        if (pet is null || dbPet is null) return null;

        // The data is loaded in every case, so that the attack and health multipliers are in the
        // model before the main stats are worked out.
        var model = BuildPet(pet, dbPet, loadPerks, loadData: true);
        model.CalcMainStat(heroHP, heroATK);
        return model;
    }

    public static PetModel? GetPetModelByUid(string? uid) => GetPlayerPetFromDB(GetPlayerPetByUID(uid));

    /// <summary>
    /// Takes the row itself, despite its name, and loads perks and data.
    /// </summary>
    public static PetModel? GetPetModelByUid(DBPlayerPetItem? pet) => GetPlayerPetFromDB(pet);

    public static PetModel? GetPetModelByUid(string? uid, float heroHP, float heroATK) =>
        GetPlayerPetFromDB(GetPlayerPetByUID(uid), heroHP, heroATK);

    /// <summary>
    /// The merge material is taken out after the models are built, because the flag for it is on
    /// the model. Without that option the filter lets every model through.
    /// </summary>
    public static List<PetModel> GetListPlayerPetModels(bool loadPerks = true, bool loadData = true, bool withoutMergeMaterial = false) =>
        Models(GetListPlayerPet(), pet => GetPlayerPetFromDB(pet, loadPerks, loadData))
            .FindAll(pet => !(withoutMergeMaterial && pet.m_IsMergeMaterial));

    /// <summary>Enough of a pet at another level to preview it.</summary>
    public static PetModel GetPlayerPetByLevel(PetModel pet, int level) => new()
    {
        m_Uid = pet.m_Uid,
        m_PlayerUid = pet.m_PlayerUid,
        m_Namecode = pet.m_Namecode,
        m_Rarity = pet.m_Rarity,
        special = pet.special,
        m_Level = level,
        m_ListPerks = EquipmentPerkModel.GetListEquipmentPerkModel(GetDBPetByNamecode(pet.m_Namecode)?.perks),
    };

    public static List<DBTrait> GetListDBTrait() => GetList<DBTrait>();

    public static List<DBTrait> GetListDBTraitByType(string? traitType, List<DBTrait>? traits = null) =>
        All(row => row.trait_type == traitType, traits);

    public static DBTrait? GetDBTraitByNamecode(string? nameCode, List<DBTrait>? traits = null) =>
        First(row => row.namecode == nameCode, traits);

    public static List<DBTraitLevel> GetListDBTraitLevel() => GetList<DBTraitLevel>();

    /// <summary>The training material spent at which a training level begins; 0 for a level without a row.</summary>
    public static int GetStartRangeByLevel(int level) => First<DBTraitLevel>(row => row.level == level)?.start_range ?? 0;

    /// <summary>
    /// Below level 1 the answer is 0 without a look at the table. A missing row gives 0 too, so 0
    /// does not prove that the level exists.
    /// </summary>
    public static int GetEndRangeByLevel(int level) => level < 1 ? 0 : First<DBTraitLevel>(row => row.level == level)?.end_range ?? 0;

    public static List<DBTraitRate> GetListTraitRate() => GetList<DBTraitRate>();

    public static DBTraitRate? GetTraitRateByLevel(int level, List<DBTraitRate>? rates = null) => First(row => row.level == level, rates);

    public static DBTraitPrice? GetTraitPrice(int level) => First<DBTraitPrice>(row => row.level == level);

    /// <summary>
    /// Fills what the player's row holds first, then what the configuration adds. Neither Normalize
    /// nor CalcMainStat is called here; that is left to the callers.
    /// </summary>
    static PetModel BuildPet(DBPlayerPetItem pet, DBPet? dbPet, bool loadPerks, bool loadData)
    {
        var model = new PetModel
        {
            m_Uid = pet.uid,
            m_PlayerUid = pet.playerUid,
            m_Namecode = pet.name_code,
            m_Rarity = pet.rarity,
            m_Level = pet.level,
            m_OnNew = pet.onNew > 0,
        };
        // Merge material without a row stops here, with only the player's own values set.
        if (dbPet is null) return model;

        model.special = dbPet.special;
        model.m_CritRate = dbPet.crit_rate;
        model.m_CritDmg = dbPet.crit_dmg;
        // A copy, so that work on this pet's attack stat does not replace values in the table row
        // that other pets of its kind are built from.
        model.m_AttackStat = dbPet.weapon_attack_stat.Clone();
        // With loadPerks or loadData off, the fields concerned keep the defaults of the model, so
        // such a pet is not complete.
        if (loadPerks) model.m_ListPerks = EquipmentPerkModel.GetListEquipmentPerkModel(dbPet.perks);
        if (loadData) AddHabits(model, dbPet.data);
        return model;
    }

    static void AddHabits(PetModel model, DBPetData data)
    {
        model.m_DetectRange = data.detect_range;
        // The attack and follow ranges are stored squared, ready for comparison with a squared
        // distance: a range of 3 becomes 9. The detect range above stays as it is.
        model.m_SqrAtkRange = data.attack_range * data.attack_range;
        model.m_SqrFollowRange = data.follow_range * data.follow_range;
        model.m_MoveSpeed = data.move_speed;
        model.m_AtkCD = data.atkCD;
        model.m_ATKMultiplier = data.atk_multiplier;
        model.m_HPMultiplier = data.hp_multiplier;
    }
}
