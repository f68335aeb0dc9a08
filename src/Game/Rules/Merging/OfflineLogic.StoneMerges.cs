using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;
using Trigger = Gildrun.Meta.Offers.LimitedOfferUtils.TriggerType;

namespace Gildrun.Rules;

// Merging stones: always three of one name and rarity, up to mythical.
public static partial class OfflineLogic
{
    public static FuseResponse DoFuse(AlchemyStoneModel?[] listAlchemyStone) => Operation(gameData =>
    {
        var stones = AsStored(listAlchemyStone, DBHelper.GetPlayerAlchemyItemByUid);
        var set = AsPossessions(stones);
        bool isSet = set.Count == EquipmentUtils.SetSize && set.TrueForAll(stone => stone.Kind == set[0].Kind);
        if (!isSet || !CanGrow(stones[0])) return Refuse<FuseResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT);

        var forge = StoneForge(gameData);
        RecordBestStone(gameData, forge.Merge(set).Rarity);
        var rows = KeepStones(forge, gameData);
        return new FuseResponse { success = 1, data = new() { alchemy_stones = rows, new_alchemy_item = rows[0] } };
    });

    public static FuseAllResponse DoFuseAllAlchemy() => Operation(gameData =>
    {
        var forge = StoneForge(gameData);
        forge.MergeAll();
        return forge.Merges == 0
            ? Refuse<FuseAllResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT)
            : new FuseAllResponse { success = 1, data = new() { alchemy_stones = KeepStones(forge, gameData) } };
    });

    /// <inheritdoc cref="DoFuseAllAsync"/>
    public static Task<FuseAllResponse> DoFuseAllAlchemyAsync() => Task.FromResult(DoFuseAllAlchemy());

    /// <summary>Whether a merge can still raise such a stone.</summary>
    public static bool CanGrow(AlchemyStoneModel stone) => stone.m_Rarity < (int)ItemRarity.Mythical;

    public static bool CanFuseAlchemy() => CanFuseListAlchemy_Alt(DBHelper.GetListPlayerAlchemyItems().FindAll(CanGrow));

    /// <summary>Whether the player has three of one of its kinds; the list is left with the most numerous kind first.</summary>
    public static bool CanFuseListAlchemy(List<AlchemyStoneModel> listAlchemy) =>
        LeadsWithSet(listAlchemy, EquipmentUtils.GetAlchemyStoneCount());

    public static bool CanFuseListAlchemy_Alt(List<AlchemyStoneModel> listAlchemy) =>
        EquipmentUtils.GetAlchemyStoneCountAndCheckCanFuse(listAlchemy);

    public static (bool CanFuse, Dictionary<string, int> Counts) CanFuseListAlchemy_ForMergeAll(List<AlchemyStoneModel> listAlchemy) =>
        EquipmentUtils.GetAlchemyStoneCountAndCheckCanFuse_ForMergeAll(listAlchemy);

    static Forge StoneForge(DBGameData gameData) => new(gameData, "alchemy", AsPossessions(DBHelper.GetListPlayerAlchemyItems()));

    /// <summary>This trigger keeps the highest rarity that was ever merged.</summary>
    static void RecordBestStone(DBGameData gameData, int rarity)
    {
        string recorded = LimitedOfferUtils.GetTriggerValue(gameData, nameof(Trigger.FuseAlchemyStone), isCondition: false);
        if (!int.TryParse(recorded, out int best) || rarity >= best)
            LimitedOfferUtils.RecordTrigger(gameData, Trigger.FuseAlchemyStone, rarity);
    }

    static List<DBPlayerAlchemyStoneItem> KeepStones(Forge forge, DBGameData gameData)
    {
        var rows = forge.Made.ConvertAll(made => new DBPlayerAlchemyStoneItem
        {
            uid = made.Uid,
            playerUid = gameData.playerUid,
            e_name_code = made.Name,
            rarity = made.Rarity,
            onNew = made.IsWorn ? 0 : 1,
        });
        DBHelper.AddNewItems(rows);
        rows.ForEach(TaskCreator.AddTaskUpdatePlayerAlchemyStoneItem);

        var usedUp = forge.UsedUp;
        DBHelper.DeletePlayerAlchemyIds(usedUp);
        TakeOff(usedUp, forge.HeirOf);
        TaskCreator.AddDeleteAlchemyItems(usedUp);

        GameTracking.TrackItemCollected(gameData, forge.Merges);
        Deeds.Record(Deed.MergeAlchemy, forge.Merges);
        return rows;
    }
}
