using Gildrun.Data;
using Gildrun.Meta.Pets;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// Giving a pet up: all of it, its levels, or its last merge.
public static partial class OfflineLogic
{
    public static ScrapResponse DoScrapPet(PetModel model) => OnPet(model, (gameData, pet, row) =>
    {
        if (pet.m_IsMergeMaterial) return Refuse<ScrapResponse>(ErrorCode.NONE);

        int owned = DBHelper.GetListPlayerPet().Count(other => other.name_code == row.name_code && other.rarity == row.rarity);
        var reward = Keep(PetUtils.GetOfferReward_Scrap(pet), gameData, "scrap");
        UseUpPets([pet.m_Uid]);
        TraitUtils.Forget([pet.m_Uid]);
        GameTracking.TrackAssetDecrease(gameData, "pet", "scrap_pet", GameTracking.Change(1, owned, owned - 1,
            ("item_namecode", pet.m_Namecode), ("item_id", pet.m_Uid), ("item_rarity", pet.m_Rarity), ("item_level", pet.m_Level)));
        return new ScrapResponse { success = 1, data = reward };
    });

    /// <summary>The answer lists the pet itself, at level 1, with the refund.</summary>
    public static LevelDownResponse DoLevelDownPet(PetModel model) => OnPet(model, (gameData, pet, row) =>
    {
        if (pet.m_Level <= 1) return Refuse<LevelDownResponse>(ErrorCode.NONE);

        var back = As<LevelDownData>(Keep(PetUtils.GetRefund(pet, ScrapType.leveldown), gameData, "level_down_pet", PetDetails(pet, 1)));
        SavePetLevel(row, 1);
        back?.pets.Add(row);
        return new LevelDownResponse { success = 1, data = back };
    });

    /// <summary>The pet comes back as another one, which has learnt the same and stands in its place.</summary>
    public static DowngradeResponse DoDowngradePet(PetModel model) => OnPet(model, (gameData, pet, _) =>
    {
        if (pet.m_IsMergeMaterial || !PetUtils.CanDowngrade(pet.m_Rarity)) return Refuse<DowngradeResponse>(ErrorCode.NONE);

        var reward = Keep(PetUtils.GetOfferReward_Downgrade(pet), gameData, "down_grade", PetDetails(pet, pet.m_Level));
        if (reward?.pets is not [var lower, ..]) throw new InvalidOperationException($"Nothing came back for the pet {pet.m_Namecode}");

        TraitUtils.ChangeStatToNewPet(pet.m_Uid, lower.uid, [pet]);
        UseUpPets([pet.m_Uid], _ => lower.uid);
        return new DowngradeResponse { success = 1, data = As<DowngradeData>(reward) };
    });

    /// <inheritdoc cref="UseUpGear"/>
    static void UseUpPets(IReadOnlyCollection<string> uids, Func<string, string>? heirOf = null)
    {
        DBHelper.DeletePlayerPetIds(uids);
        TakeOff(uids, heirOf);
        TaskCreator.AddDeletePetItems(uids);
    }
}
