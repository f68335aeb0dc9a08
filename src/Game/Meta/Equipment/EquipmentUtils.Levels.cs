using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Equipment;

// What levels cost.
public static partial class EquipmentUtils
{
    /// <summary>When a level of gear is offered for an ad.</summary>
    public static AdUpgradeData FreeUpgrade => DBHelper.GetAdUpgradeData(nameof(GameFeature.UpgradeEquipment));

    /// <summary>An offer of a free level counts as shown from this check on, as from all that follow here.</summary>
    public static UpgradeEquipmentRequire GetUpgradeValue(EquipmentModel gear) =>
        GetUpgradeValue(DBHelper.CurrentGameData, gear, DBHelper.GetEquipmentUpgradeByLevel(gear.m_Level));

    public static UpgradeEquipmentRequire GetUpgradeValue(DBGameData gameData, EquipmentModel gear, DBEquipmentUpgrade price) =>
        CheckLevels(gameData, new(gear.GetTypeString(), gear.m_Level, GetEquipmentMaxLevel(gear)), price, null);

    public static UpgradeEquipmentRequire GetUpgradeValue(
        DBGameData gameData, DBEquipment config, DBPlayerEquipmentItem item, DBEquipmentUpgrade price, List<DBEquipmentUpgrade> prices) =>
        CheckLevels(gameData, GrowthOf(item, config), price, prices);

    /// <summary>Whether the player can pay the next level of a worn piece. Those in the bag would call for ever.</summary>
    public static bool CanUpgradeEquipment() => IsAnyWorn(next => next.can_upgrade);

    /// <summary>Whether the next level of a worn piece waits for nothing but its material.</summary>
    public static bool LacksOnlyMaterial() => IsAnyWorn(next => next.error_code == ErrorCode.NONE && !next.enough_material);

    static bool IsAnyWorn(Predicate<UpgradeEquipmentRequire> isSuch)
    {
        var gameData = DBHelper.CurrentGameData;
        var slots = DBHelper.GetPlayerEquipment();
        foreach (var item in DBHelper.GetList<DBPlayerEquipmentItem>().Where(item => HeroUtils.IsEquipped(item.uid, slots)))
        {
            if (DBHelper.GetEquipmentByNameCode(item.e_name_code) is not { } config) continue;

            var growth = GrowthOf(item, config);
            if (growth.IsAtTop) continue;

            if (isSuch(CheckNextLevel(gameData, growth, DBHelper.GetEquipmentUpgradeByLevel(item.level)))) return true;
        }
        return false;
    }

    static Growth GrowthOf(DBPlayerEquipmentItem item, DBEquipment config) =>
        new(config.type, item.level, GetEquipmentMaxLevel(item.rarity));

    static UpgradeEquipmentRequire CheckLevels(
        DBGameData gameData, Growth growth, DBEquipmentUpgrade price, List<DBEquipmentUpgrade>? prices)
    {
        var require = CheckNextLevel(gameData, growth, price);
        for (int level = growth.Level; level < growth.TopLevel; level++)
        {
            var next = DBHelper.GetEquipmentUpgradeByLevel(level, prices);
            long gold = (long)require.max_need_gold + next.price;
            long ruby = (long)require.max_need_ruby + next.ruby_price;
            long material = (long)require.max_need_material + next.material;
            if (gold > Amounts.Clamp(gameData.gold) || ruby > Amounts.Clamp(gameData.ruby) || material > require.current_material) break;

            require.maxlevelup++;
            require.max_need_gold = (int)gold;
            require.max_need_ruby = (int)ruby;
            require.max_need_material = (int)material;
        }
        return require;
    }

    static UpgradeEquipmentRequire CheckNextLevel(DBGameData gameData, Growth growth, DBEquipmentUpgrade price)
    {
        var offer = FreeUpgrade;
        offer.CheckNewDay();
        int held = MyUtils.GetMaterial(gameData, growth.Material);
        var require = new UpgradeEquipmentRequire
        {
            material_type = growth.Material,
            current_material = held,
            need_material = price.material,
            enough_material = held >= price.material,
        };
        if (growth.IsAtTop)
        {
            require.error_code = ErrorCode.EQUIPMENT_LEVEL_LIMIT;
            return require;
        }

        require.gold_need = (int)Math.Max(0, price.price - gameData.gold);
        require.ruby_need = (int)Math.Max(0, price.ruby_price - gameData.ruby);
        if (require.ruby_need > 0) require.error_code = ErrorCode.RUBY_NOT_ENOUGH;
        else if (require.gold_need > 0) require.error_code = ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD;
        require.can_upgrade = require.enough_material && require.error_code == ErrorCode.NONE;
        require.can_free_ad_upgrade = !require.can_upgrade && offer.IsAvailableAt(growth.Level);
        if (require.can_free_ad_upgrade) offer.SetShowAdUpgrade(true);
        return require;
    }

    readonly record struct Growth(string Material, int Level, int TopLevel)
    {
        public bool IsAtTop => Level >= TopLevel;
    }
}
