using Gildrun.Data;

namespace Gildrun.Meta.Pets;

// What becomes of the training of pets that are merged or given up: their traits, what was spent and how often they trained.
public static partial class TraitUtils
{
    /// <summary>The new pet takes over from the old one, or else from the first of the consumed that has something.</summary>
    public static void ChangeStatToNewPet(string oldPetId, string newPetId, PetModel?[] consumed) =>
        HandDown([newPetId], [oldPetId, .. consumed.OfType<PetModel>().Select(pet => pet.m_Uid)]);

    /// <summary>Each new pet in turn takes over from the next old one that has something.</summary>
    public static void ChangeListStatPetToNewOne(List<DBPlayerPetItem> newPets, List<string> oldPetIds) =>
        HandDown([.. newPets.Select(pet => pet.uid)], oldPetIds);

    public static void Forget(List<string> petIds) => HandDown([], petIds);

    static void HandDown(List<string> heirs, List<string> givers)
    {
        var state = DBHelper.State;
        HandDown(state.pet_trait, heirs, givers);
        HandDown(state.training_pet_material_spend, heirs, givers);
        HandDown(state.training_times, heirs, givers);
        DBHelper.SaveGameData();
    }

    static void HandDown<T>(Dictionary<string, T> learnt, List<string> heirs, List<string> givers)
    {
        List<T> legacies = [];
        foreach (string giver in givers)
        {
            if (learnt.Remove(giver, out var legacy)) legacies.Add(legacy);
        }
        foreach (var (heir, legacy) in heirs.Zip(legacies)) learnt[heir] = legacy;
    }
}
