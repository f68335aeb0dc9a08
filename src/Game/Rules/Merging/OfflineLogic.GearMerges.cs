using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;
using Trigger = Gildrun.Meta.Offers.LimitedOfferUtils.TriggerType;

namespace Gildrun.Rules;

// Merging gear. What a worn piece went into is worn in its place.
public static partial class OfflineLogic
{
    /// <param name="listEquipment">Three places: the main piece, and then its materials or null.</param>
    public static FuseResponse DoFuse(EquipmentModel?[] listEquipment) => Operation(gameData =>
    {
        var set = AsStored(listEquipment, uid => DBHelper.GetPlayerEquipmentFromDB(DBHelper.GetDBPlayerEquipmentFromDB(uid), false));
        if (!IsSet(set)) return Refuse<FuseResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT);

        var forge = GearForge(gameData);
        var result = forge.Merge(AsPossessions(set));
        bool isSpecial = set.Exists(gear => gear.special > 0);
        LimitedOfferUtils.RecordTrigger(gameData, isSpecial ? Trigger.FuseS : Trigger.Fuse, result.Rarity);
        if (forge.CountOf(result) > 1)
            LimitedOfferUtils.RecordTrigger(gameData, isSpecial ? Trigger.FuseSSeri : Trigger.FuseSeri, result.Rarity);

        var rows = KeepGear(forge, gameData);
        return new FuseResponse { success = 1, data = new() { equipments = rows, new_item = rows[0] } };
    });

    public static FuseAllResponse DoFuseAll() => Operation(gameData =>
    {
        var forge = GearForge(gameData);
        forge.MergeAll();
        return forge.Merges == 0
            ? Refuse<FuseAllResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT)
            : new FuseAllResponse { success = 1, data = new() { equipments = KeepGear(forge, gameData) } };
    });

    /// <summary>What the player would miss after merging all.</summary>
    public static List<Possession> MissedByFuseAll() => Rehearse(GearForge(null));

    /// <summary>Done when it returns: a wait between its writes would let other changes into the transaction.</summary>
    public static Task<FuseAllResponse> DoFuseAllAsync() => Task.FromResult(DoFuseAll());

    public static bool CanFuseEquipment() => EquipmentUtils.CheckCanFuse();

    /// <summary>Whether it holds three of a kind; the list is left with the most numerous kind first.</summary>
    public static bool CanFuseListEquipment(List<EquipmentModel> listEquipment) =>
        LeadsWithSet(listEquipment, EquipmentUtils.GetEquipmentCount(listEquipment));

    public static bool CanFuseListEquipment_Alt(List<EquipmentModel> listEquipment) =>
        EquipmentUtils.GetEquipmentCountAndCheckCanFuse(listEquipment);

    public static (bool CanFuse, Dictionary<string, int> Counts) CanFuseListEquipment_ForMergeAll(List<EquipmentModel> listEquipment) =>
        EquipmentUtils.GetEquipmentCountAndCheckCanFuse_ForMergeAll(listEquipment);

    static Forge GearForge(DBGameData? gameData) =>
        new(gameData, "equipment", AsPossessions(DBHelper.GetListPlayerEquipmentItems(getPerkStat: false)));

    static List<DBPlayerEquipmentItem> KeepGear(Forge forge, DBGameData gameData)
    {
        var rows = forge.Made.ConvertAll(made => new DBPlayerEquipmentItem
        {
            uid = made.Uid,
            playerUid = gameData.playerUid,
            e_name_code = made.Name,
            rarity = made.Rarity,
            level = made.Level ?? 1,
            onNew = made.IsWorn ? 0 : 1,
        });
        DBHelper.AddNewItems(rows);
        rows.ForEach(TaskCreator.AddTaskUpdatePlayerEquipmentItem);
        UseUpGear(forge.UsedUp, forge.HeirOf);

        GameTracking.TrackItemCollected(gameData, forge.Merges);
        Deeds.Record(Deed.MergeEquipment, forge.Merges);
        return rows;
    }
}
