using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;

namespace Gildrun.Meta.Equipment;

/// <summary>The gear's tab, and what can be done there.</summary>
static class LoadoutDoor
{
    public static HomeDoor Row => new(GameFeature.Loadout, DoorPlace.Tab, "BtnLoadout")
    {
        Caption = "Home/menu_equipment",
        Badge = HomeDoor.When(Calls),
        Sign = Sign,
    };

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.UpgradeHero, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.EvolveHero, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.UpgradeEquipment, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.ScrapEquipment, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.FuseEquipment, DoorPlace.Behind, "BtnLoadout"),
        new(GameFeature.Alchemy, DoorPlace.Behind, "BtnLoadout"),
    ];

    /// <summary>What can be worn comes before what can grow; anything else has the plain badge.</summary>
    static string? Sign()
    {
        var gear = DBHelper.GetListPlayerEquipmentItems(getPerkStat: false);
        if (gear.Exists(EquipmentUtils.CanEquipEquipment) || PetUtils.CanEquipSome()) return "ui/plus";
        return EquipmentUtils.CanUpgradeEquipment() || PetUtils.CanUpgradePet() ? "ui/up" : null;
    }

    static bool Calls() => Sign() is not null || DBHelper.CanUpgradeAnyHero();
}
