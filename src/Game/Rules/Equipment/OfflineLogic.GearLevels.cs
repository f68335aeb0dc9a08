using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;
using Trigger = Gildrun.Meta.Offers.LimitedOfferUtils.TriggerType;

namespace Gildrun.Rules;

// Raising a piece of gear. The check that a screen hands in says what the player agreed to; whether he can pay is asked anew.
public static partial class OfflineLogic
{
    public static BaseResponse DoUpgradeEquipment(UpgradeEquipmentRequire require, EquipmentModel model) =>
        OnGear(model, (gameData, gear, row) =>
        {
            bool isFree = require.can_free_ad_upgrade;
            if (!isFree && !require.can_upgrade) return Refuse<BaseResponse>(require.error_code);
            if (gear.m_Level != model.m_Level) return Refuse<BaseResponse>(ErrorCode.NONE);

            var offer = EquipmentUtils.FreeUpgrade;
            if (isFree && !offer.isShowingAdUpgrade) return Refuse<BaseResponse>(ErrorCode.NONE);
            if (!isFree && EquipmentUtils.GetUpgradeValue(gear) is { can_upgrade: false } now) return RefuseLevel(now);

            if (isFree) offer.SetShowAdUpgrade(false);
            else
            {
                PayLevels(gameData, gear, 1, DBHelper.GetEquipmentUpgradeByLevel(gear.m_Level), "upgrade_equipment");
                offer.CountPaidUpgrade();
            }
            RaiseLevel(row, 1, isPaid: !isFree);
            LimitedOfferUtils.RecordTrigger(gameData, gear.special > 0 ? Trigger.LevelUpEquipmentS : Trigger.LevelUpEquipment, row.level);
            return Done<BaseResponse>();
        });

    /// <summary>All the levels that the player can pay now. They set no offer's trigger and count nothing toward a free level.</summary>
    public static BaseResponse DoUpgradeMaxEquipment(UpgradeEquipmentRequire require, EquipmentModel model) =>
        OnGear(model, (gameData, gear, row) =>
        {
            if (!require.can_upgrade) return Refuse<BaseResponse>(require.error_code);
            if (gear.m_Level != model.m_Level) return Refuse<BaseResponse>(ErrorCode.NONE);

            var now = EquipmentUtils.GetUpgradeValue(gear);
            if (!now.can_upgrade) return RefuseLevel(now);

            var price = new DBEquipmentUpgrade { price = now.max_need_gold, ruby_price = now.max_need_ruby, material = now.max_need_material };
            PayLevels(gameData, gear, now.maxlevelup, price, "upgrade_max_equipment");
            RaiseLevel(row, now.maxlevelup, isPaid: true);
            return Done<BaseResponse>();
        });

    static BaseResponse RefuseLevel(UpgradeEquipmentRequire check) =>
        new() { error_code = check.error_code, gold_need = check.gold_need, ruby_need = check.ruby_need };

    static void PayLevels(DBGameData gameData, EquipmentModel gear, int levels, DBEquipmentUpgrade price, string location)
    {
        Dictionary<string, string> About() => GearDetails(gear, gear.m_Level + levels);
        if (price.price > 0) DBHelper.DecreaseGold(gameData, price.price, location, About());
        if (price.ruby_price > 0) DBHelper.DecreaseRuby(gameData, price.ruby_price, location, About());
        if (price.material <= 0) return;

        string kind = gear.GetTypeString();
        int before = MyUtils.GetMaterial(gameData, kind);
        MyUtils.AddMaterial(gameData, kind, -price.material);
        var change = GameTracking.Change(price.material, before, before - price.material);
        change.AddRange(About());
        GameTracking.TrackAssetDecrease(gameData, $"materials_{kind}", location, change);
    }

    static void RaiseLevel(DBPlayerEquipmentItem row, int levels, bool isPaid)
    {
        SaveLevel(row, row.level + levels);
        Deeds.Record(Deed.ReachEquipmentLevel, row.level);
        Deeds.Record(isPaid ? Deed.UpgradeEquipment : Deed.UpgradeEquipmentByAd, levels);
    }

    static void SaveLevel(DBPlayerEquipmentItem row, int level)
    {
        row.level = level;
        row.onNew = 0;
        DBHelper.AddNewItem(row);
        TaskCreator.AddTaskUpdatePlayerEquipmentItem(row);
        if (HeroUtils.IsEquipped(row.uid, DBHelper.GetPlayerEquipment())) GameUtils.CalcPowerHero(isNoti: true, doSaveGameData: false);
    }

    static Dictionary<string, string> GearDetails(EquipmentModel gear, int level) =>
        Details(("item_name_code", gear.m_NameCode), ("item_id", gear.m_Uid), ("item_level", level));
}
