using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// Taking a piece of gear apart: all of it, its levels, or its last merges.
public static partial class OfflineLogic
{
    public static ScrapResponse DoScrap(EquipmentModel model) => OnGear(model, (gameData, gear, row) =>
    {
        int owned = DBHelper.GetList<DBPlayerEquipmentItem>().Count(item => item.e_name_code == row.e_name_code && item.rarity == row.rarity);
        var reward = Keep(EquipmentUtils.GetOfferReward_Scrap(gear), gameData, "scrap");
        UseUpGear([gear.m_Uid]);
        GameTracking.TrackAssetDecrease(gameData, "equipment", "scrap_equipment", GameTracking.Change(1, owned, owned - 1,
            ("item_namecode", gear.m_NameCode), ("item_id", gear.m_Uid), ("item_rarity", gear.m_Rarity), ("item_level", gear.m_Level)));
        return new ScrapResponse { success = 1, data = reward };
    });

    /// <summary>The answer lists the piece itself, at level 1, with the refund.</summary>
    public static LevelDownResponse DoLevelDownEquipment(EquipmentModel model) => OnGear(model, (gameData, gear, row) =>
    {
        if (gear.m_Level <= 1) return Refuse<LevelDownResponse>(ErrorCode.NONE);

        var back = As<LevelDownData>(Keep(EquipmentUtils.GetRefund(gear, ScrapType.leveldown), gameData, "level_down", GearDetails(gear, 1)));
        SaveLevel(row, 1);
        back?.equipments.Add(row);
        return new LevelDownResponse { success = 1, data = back };
    });

    /// <summary>The piece comes back as another one, which is worn in its place.</summary>
    public static DowngradeResponse DoDowngradeEquipment(EquipmentModel model) => OnGear(model, (gameData, gear, _) =>
    {
        if (gear.m_Rarity <= (int)ItemRarity.Common) return Refuse<DowngradeResponse>(ErrorCode.NONE);

        var reward = Keep(EquipmentUtils.GetOfferReward_Downgrade(gear), gameData, "down_grade", GearDetails(gear, gear.m_Level));
        if (reward?.equipments is not [var lower, ..]) throw new InvalidOperationException($"Nothing came back for {gear.m_NameCode}");

        UseUpGear([gear.m_Uid], _ => lower.uid);
        return new DowngradeResponse { success = 1, data = As<DowngradeData>(reward) };
    });

    /// <summary>A step of an operation: the things are gone here and on the server, and out of their slots.</summary>
    /// <param name="heirOf">The uid of what has come of one, and stands in its place from now on.</param>
    static void UseUpGear(IReadOnlyCollection<string> uids, Func<string, string>? heirOf = null)
    {
        DBHelper.DeletePlayerEquipmentIds(uids);
        TakeOff(uids, heirOf);
        TaskCreator.AddDeleteEquipmentItems(uids);
    }
}
