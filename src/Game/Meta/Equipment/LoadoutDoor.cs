using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>The gear's tab, and what can be done there. The tab's buttons take their actions and badges from these rows.</summary>
static class LoadoutDoor
{
    /// <summary>The sign of something that can be worn, or of a pet that can come along.</summary>
    public const string Wear = "ui/plus";

    static readonly GameFeature[] s_Buttons = [GameFeature.UpgradeHero, GameFeature.FuseEquipment, GameFeature.Alchemy, GameFeature.Pet];

    public static HomeDoor Row => new(GameFeature.Loadout, DoorPlace.Tab, "BtnLoadout")
    {
        Caption = "Home/menu_equipment",
        Open = OnClickEquipment,
        Badge = HomeDoor.When(CheckNotiFeature_Loadout),
        Sign = Sign,
    };

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.UpgradeHero, DoorPlace.Behind, "BtnLoadout")
        {
            Open = OverTab(() => PopupHeroes.Open()),
            Badge = HomeDoor.When(DBHelper.CanUpgradeAnyHero),
        },
        new(GameFeature.EvolveHero, DoorPlace.Behind, "BtnLoadout") { Open = OverTab(() => PopupHeroes.Open().ClickTabEvolve()) },

        new(GameFeature.UpgradeEquipment, DoorPlace.Behind, "BtnLoadout") { Open = OnClickEquipment },
        new(GameFeature.ScrapEquipment, DoorPlace.Behind, "BtnLoadout") { Open = OverTab(OpenLeastPiece) },

        new(GameFeature.FuseEquipment, DoorPlace.Behind, "BtnLoadout")
        {
            Open = OverTab(() => PanelFuse.Open()),
            Badge = HomeDoor.When(OfflineLogic.CanFuseEquipment),
        },

        new(GameFeature.Alchemy, DoorPlace.Behind, "BtnLoadout")
        {
            Open = OverTab(() => PopupAlchemy.Open()),
            Badge = HomeDoor.When(() => EquipmentUtils.CanEquipSomeAlchemy() || OfflineLogic.CanFuseAlchemy()),
            Sign = () => EquipmentUtils.CanEquipSomeAlchemy() ? Wear : null,
        },
    ];

    /// <summary>The action of a door behind the tab: the tab opens first, so that the player comes back to it.</summary>
    public static Action OverTab(Action open) => () =>
    {
        OnClickEquipment();
        open();
    };

    /// <summary>Whether something waits behind one of the tab's buttons.</summary>
    public static bool Calls(GameFeature button) => HomeDoors.Of(button)?.CountWaiting() > 0;

    static void OnClickEquipment() => SceneHome.instance?.OpenTab(SceneHome.HomeSubScreen.Loadout);

    // The piece that he will miss least, where its page shows how to take one apart.
    static void OpenLeastPiece() => EquipmentHelper.ClickEquipment(
        HeroUtils.GetListEquipments(getPerkStat: false).Where(piece => !piece.m_IsMergeMaterial).MinBy(piece => (piece.m_Rarity, piece.m_Level)),
        isEquipped: false);

    /// <summary>What can be worn comes before what can grow; anything else has the plain badge.</summary>
    static string? Sign()
    {
        bool hasMeadow = GameFeaturesUtils.IsUnlockedFeature(GameFeature.Pet);
        if (EquipmentUtils.CanEquipSome() || EquipmentUtils.CanEquipSomeAlchemy() || hasMeadow && PetUtils.CanEquipSome())
            return Wear;
        return EquipmentUtils.CanUpgradeEquipment() || hasMeadow && PetUtils.CanUpgradePet() ? "ui/up" : null;
    }

    // In this order, since a door that calls is asked for its sign anyway.
    static bool CheckNotiFeature_Loadout() => Array.Exists(s_Buttons, Calls) || Sign() is not null
        || EquipmentUtils.FindUnseen(EquipmentUtils.GetBestOfEachKind()) is not null;
}
