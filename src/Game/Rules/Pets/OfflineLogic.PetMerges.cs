using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Net;
using Gildrun.Services;
using Trigger = Gildrun.Meta.Offers.LimitedOfferUtils.TriggerType;

namespace Gildrun.Rules;

// Merging pets. One that came along leaves its place empty, and what it has learnt goes to the result.
public static partial class OfflineLogic
{
    /// <param name="listPet">Three places: the main pet, and then its materials or null.</param>
    public static FuseResponse DoFuse(PetModel?[] listPet) => Operation(gameData =>
    {
        var set = AsStored(listPet, pet => pet.m_Uid, DBHelper.GetPetModelByUid);
        if (!IsPetSet(set)) return Refuse<FuseResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT);

        var forge = PetForge(gameData);
        var result = forge.Merge(set.ConvertAll(pet => new Mergeable(pet.m_Uid, pet.m_Namecode, pet.m_Rarity, pet.m_Level)));
        bool isSpecial = set.Exists(pet => pet.special > 0);
        LimitedOfferUtils.RecordTrigger(gameData, isSpecial ? Trigger.FuseS : Trigger.Fuse, result.Rarity);
        LimitedOfferUtils.RecordTrigger(gameData, isSpecial ? Trigger.FuseSSeri : Trigger.FuseSeri, result.Rarity);

        var rows = KeepPets(forge, gameData);
        TraitUtils.ChangeStatToNewPet(set[0].m_Uid, result.Uid, [.. set]);
        return new FuseResponse { success = 1, data = new() { pets = rows, new_pet = rows[0] } };
    });

    /// <summary>Merges every three of a kind up to rare, also those that come along or were fed.</summary>
    public static FuseAllResponse DoFuseAllPet() => Operation(gameData =>
    {
        var forge = PetForge(gameData);
        forge.MergeAll();
        if (forge.Merges == 0) return Refuse<FuseAllResponse>(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT);

        var rows = KeepPets(forge, gameData);
        TraitUtils.ChangeListStatPetToNewOne(rows, forge.UsedUp);
        return new FuseAllResponse { success = 1, data = new() { pets = rows } };
    });

    public static (bool CanFuse, Dictionary<string, int> Counts) CanFuseListPet_ForMergeAll(List<PetModel> listEquipment) =>
        PetUtils.GetPetCountAndCheckCanFuse_ForMergeAll(listEquipment);

    static bool IsPetSet(List<PetModel> set)
    {
        if (set is not [var main, .. var materials] || !PetUtils.CanGrow(main)) return false;

        var rule = PetUtils.GetPetMergeRequireForInput(main);
        return materials.Count == rule.m_NumberMaterial
            && materials.TrueForAll(material => PetUtils.CheckIsMergeMaterialForPet(main, rule, material));
    }

    static Forge PetForge(DBGameData gameData) =>
        new(gameData, "pet", DBHelper.GetListPlayerPet().ConvertAll(pet => new Mergeable(pet.uid, pet.name_code, pet.rarity, pet.level)));

    static List<DBPlayerPetItem> KeepPets(Forge forge, DBGameData gameData)
    {
        var rows = forge.Made.ConvertAll(made => new DBPlayerPetItem
        {
            uid = made.Uid,
            playerUid = gameData.playerUid,
            name_code = made.Name,
            rarity = made.Rarity,
            level = made.Level ?? 1,
            onNew = 1,
        });
        DBHelper.AddNewItems(rows);
        rows.ForEach(TaskCreator.AddTaskUpdatePlayerPetItem);
        UseUpPets(forge.UsedUp);
        NoteFirstGrowth(rows.Max(row => row.rarity));

        GameTracking.TrackItemCollected(gameData, forge.Merges);
        Deeds.Record(Deed.MergePet, forge.Merges);
        return rows;
    }
}
