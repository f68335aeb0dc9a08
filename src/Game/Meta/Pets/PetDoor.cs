using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Pets;

/// <summary>The pets, who are reached through the gear's tab.</summary>
static class PetDoor
{
    public static HomeDoor[] Behind =>
    [
        new(GameFeature.Pet, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.UpgradePet, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.PetWagon, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.EquipPet, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.TrainingPet, DoorPlace.Behind, "BtnLoadout"),
    ];
}
