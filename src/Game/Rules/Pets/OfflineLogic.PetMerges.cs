using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Net;
using Gildrun.Services;
using Trigger = Gildrun.Meta.Offers.LimitedOfferUtils.TriggerType;

namespace Gildrun.Rules;

// Merging pets. What one that came along went into comes along in its place, and has learnt what it had.
public static partial class OfflineLogic
{
    /// <param name="listPet">Three places: the main pet, and then its materials or null.</param>
    public static FuseResponse DoFuse(PetModel?[] listPet) => Operation(gameData =>
    {
        var set = AsStored(listPet, DBHelper.GetPetModelByUid);
        if (!IsSet(set)) return Refuse<FuseResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT);

        var forge = PetForge(gameData);
        var result = forge.Merge(AsPossessions(set));
        bool isSpecial = set.Exists(pet => pet.special > 0);
        LimitedOfferUtils.RecordTrigger(gameData, isSpecial ? Trigger.FuseS : Trigger.Fuse, result.Rarity);
        LimitedOfferUtils.RecordTrigger(gameData, isSpecial ? Trigger.FuseSSeri : Trigger.FuseSeri, result.Rarity);

        var rows = KeepPets(forge, gameData);
        TraitUtils.ChangeStatToNewPet(set[0].m_Uid, result.Uid, [.. set]);
        return new FuseResponse { success = 1, data = new() { pets = rows, new_pet = rows[0] } };
    });

    /// <summary>
    /// Merges every three of a kind up to rare, also those that come along or were fed. Of all that became one pet, the best training stays.
    /// </summary>
    public static FuseAllResponse DoFuseAllPet() => Operation(gameData =>
    {
        var forge = PetForge(gameData);
        forge.MergeAll();
        if (forge.Merges == 0) return Refuse<FuseAllResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT);

        var spent = gameData.data.training_pet_material_spend;
        var ancestors = forge.UsedUp.OrderByDescending(uid => spent.GetValueOrDefault(uid)).ToLookup(forge.HeirOf);
        var rows = KeepPets(forge, gameData);
        rows.ForEach(row => TraitUtils.ChangeListStatPetToNewOne([row], [.. ancestors[row.uid]]));
        return new FuseAllResponse { success = 1, data = new() { pets = rows } };
    });

    /// <summary>What the player would miss after merging all.</summary>
    public static List<Possession> MissedByFuseAllPet() => Rehearse(PetForge(null));

    public static (bool CanFuse, Dictionary<string, int> Counts) CanFuseListPet_ForMergeAll(List<PetModel> listEquipment) =>
        PetUtils.GetPetCountAndCheckCanFuse_ForMergeAll(listEquipment);

    static Forge PetForge(DBGameData? gameData) =>
        new(gameData, "pet", AsPossessions(DBHelper.GetListPlayerPetModels(loadPerks: false, loadData: false)));

    static List<DBPlayerPetItem> KeepPets(Forge forge, DBGameData gameData)
    {
        var rows = forge.Made.ConvertAll(made => new DBPlayerPetItem
        {
            uid = made.Uid,
            playerUid = gameData.playerUid,
            name_code = made.Name,
            rarity = made.Rarity,
            level = made.Level ?? 1,
            onNew = made.IsWorn ? 0 : 1,
        });
        DBHelper.AddNewItems(rows);
        rows.ForEach(TaskCreator.AddTaskUpdatePlayerPetItem);
        UseUpPets(forge.UsedUp, forge.HeirOf);
        NoteFirstGrowth(rows.Max(row => row.rarity));

        GameTracking.TrackItemCollected(gameData, forge.Merges);
        Deeds.Record(Deed.MergePet, forge.Merges);
        return rows;
    }
}
