/*
 * Works out what feeding a pet costs and whether the player can pay. GetUpgradeValue makes two
 * passes over one result: CheckNextLevel judges the next level and names the first obstacle, then
 * AddLevels counts how many levels in a row are covered. CanUpgradePet needs only the first pass,
 * for the pets that come along, while StaysWeaker compares stats instead of prices. These methods
 * only calculate; they take nothing from the player.
 */
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Pets;

// What feeding a pet costs.
public static partial class PetUtils
{
    public static UpgradeEquipmentRequire GetUpgradeValue(PetModel pet) =>
        GetUpgradeValue(DBHelper.CurrentGameData, pet, DBHelper.GetPetUpgradeByLevel(pet.m_Level));

    /// <summary>
    /// The inner call must run first, because AddLevels reads the held materials that
    /// CheckNextLevel has noted in the result.
    /// </summary>
    public static UpgradeEquipmentRequire GetUpgradeValue(DBGameData gameData, PetModel pet, DBPetUpgrade price) =>
        AddLevels(CheckNextLevel(gameData, pet.m_Rarity, pet.m_Level, price), gameData, pet);

    /// <summary>Whether a pet that comes along could be fed now. The others would call for ever.</summary>
    public static bool CanUpgradePet()
    {
        var gameData = DBHelper.CurrentGameData;
        var slots = DBHelper.GetPlayerEquipment();
        return DBHelper.GetListPlayerPet()
            .Where(pet => IsListed(pet) && IsEquipped(pet.uid, slots))
            .Any(pet => CheckNextLevel(gameData, pet.rarity, pet.level, DBHelper.GetPetUpgradeByLevel(pet.level)).can_upgrade);
    }

    /// <summary>Whether a pet that comes along nowhere would be weaker than each that does, also after so many more levels.</summary>
    public static bool StaysWeaker(PetModel pet, int levels)
    {
        var slots = DBHelper.GetPlayerEquipment();
        // The pet must lose in both attack and health to each pet along; a tie in either is enough
        // for false. An owned place that yields no stats also makes the answer false.
        return !IsEquipped(pet.m_Uid, slots) && pet.CalcNextStat(levels) is { } raised
            && OwnedPlaces.All(place => DBHelper.GetPetModelByUid(slots.GetPet(place))?.CalcStat() is { } along
                && along.m_ATK > raised.m_ATK && along.m_HP > raised.m_HP);
    }

    static UpgradeEquipmentRequire CheckNextLevel(DBGameData gameData, int rarity, int level, DBPetUpgrade price)
    {
        int held = gameData.data.pet_material;
        int heldSpecial = gameData.data.pet_evolve_material;
        var require = new UpgradeEquipmentRequire
        {
            need_material = price.material,
            current_material = held,
            need_special_material = price.evolve_material,
            current_special_material = heldSpecial,
            enough_material = held >= price.material && heldSpecial >= price.evolve_material,
        };
        // Only the first obstacle is reported, in this order: level limit, special material, gold,
        // ruby, material. A pet at its limit therefore gives the limit even when the player is
        // short of gold too.
        require.error_code =
            level >= GetPetMaxLevel(rarity) ? ErrorCode.EQUIPMENT_LEVEL_LIMIT
            : heldSpecial < price.evolve_material ? ErrorCode.PET_NOT_ENOUGH_EVOLVE_MATERIAL
            : gameData.gold < price.gold ? ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD
            : gameData.ruby < price.ruby ? ErrorCode.RUBY_NOT_ENOUGH
            : held < price.material ? ErrorCode.PET_NOT_ENOUGH_MATERIAL
            : ErrorCode.NONE;
        require.can_upgrade = require.error_code == ErrorCode.NONE;
        // The missing amount is filled in only for the obstacle reported, so a player short of
        // both gold and ruby sees gold_need alone.
        if (require.error_code == ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD) require.gold_need = (int)(price.gold - gameData.gold);
        if (require.error_code == ErrorCode.RUBY_NOT_ENOUGH) require.ruby_need = (int)(price.ruby - gameData.ruby);
        return require;
    }

    /// <summary>Counts the levels that the player can pay in a row.</summary>
    static UpgradeEquipmentRequire AddLevels(UpgradeEquipmentRequire require, DBGameData gameData, PetModel pet)
    {
        var prices = DBHelper.GetListPetUpgrades();
        // These sums run over all the levels counted so far. With 100 material held and steps of
        // 40 each, 40 and 80 pass and 120 stops the loop, which leaves maxlevelup raised by 2 and
        // max_need_material at 80.
        long gold = 0, ruby = 0, material = 0, special = 0;
        // The price row of a level pays the step to the one after it, so the limit itself is not
        // priced: rarity 0 ends at level 10, and from level 1 at most nine steps are counted.
        for (int level = pet.m_Level; level < GetPetMaxLevel(pet.m_Rarity); level++)
        {
            var next = DBHelper.GetPetUpgradeByLevel(level, prices);
            gold += next.gold;
            ruby += next.ruby;
            material += next.material;
            special += next.evolve_material;
            bool isPaid = gold <= Amounts.Clamp(gameData.gold) && ruby <= Amounts.Clamp(gameData.ruby)
                && material <= require.current_material && special <= require.current_special_material;
            if (!isPaid) break;

            require.maxlevelup++;
            require.max_need_gold = (int)gold;
            require.max_need_ruby = (int)ruby;
            require.max_need_material = (int)material;
            require.max_need_speical_material = (int)special;
        }
        return require;
    }
}
