/*
 * Lists the home's doors to the pets, placed behind the loadout button and opened through
 * LoadoutDoor.OverTab. Some open PopupPet alone; the others go through OverMeadow, which opens it
 * and at once clicks on to one of its pages. Only the door of the Pet feature carries a badge and
 * a sign.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Pets;

/// <summary>The pets, who are reached through the gear's tab.</summary>
static class PetDoor
{
    public static HomeDoor[] Behind =>
    [
        new(GameFeature.Pet, DoorPlace.Behind, "BtnLoadout")
        {
            Open = LoadoutDoor.OverTab(() => PopupPet.Open()),
            Badge = HomeDoor.When(HasSomethingToDo),
            Sign = () => PetUtils.CanEquipSome() ? LoadoutDoor.Wear : null,
        },
        new(GameFeature.UpgradePet, DoorPlace.Behind, "BtnLoadout") { Open = OverMeadow(pets => pets.OnClickMyPets()) },
        new(GameFeature.PetWagon, DoorPlace.Behind, "BtnLoadout") { Open = OverMeadow(pets => pets.ClickWagon()) },
        new(GameFeature.EquipPet, DoorPlace.Behind, "BtnLoadout") { Open = LoadoutDoor.OverTab(() => PopupPet.Open()) },
        new(GameFeature.TrainingPet, DoorPlace.Behind, "BtnLoadout") { Open = OverMeadow(pets => pets.OnClickTrainingPet()) },
    ];

    static Action OverMeadow(Action<PopupPet> open) => LoadoutDoor.OverTab(() => open(PopupPet.Open()));

    /// <summary>
    /// The badge answers to more than the sign does: a pet that can be fused lights the badge, but
    /// the sign needs one that can be equipped.
    /// </summary>
    static bool HasSomethingToDo() => PetUtils.CanEquipSome() || PetUtils.CheckCanFuse() || PetUtils.CheckNotiPetWagonFreeOrAd()
        || PetUtils.CheckNotiPetPass() || PetUtils.CheckNotiFreeOrAdPetChest1() || PetUtils.CanUpgradePet();
}
