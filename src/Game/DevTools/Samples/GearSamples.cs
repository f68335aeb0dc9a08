/*
 * Lists the equipment popups as samples. Piece makes gear for them: it creates a row, adds it to
 * the player's items and turns it into a model, so each call leaves one more item behind. The
 * openers call it when a sample opens, not when the list is built. Worn makes the gear for the
 * farewell question without adding it.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class GearSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupEquipmentDetail>(() => PopupEquipmentDetail.OpenAsync(Piece(ItemRarity.Legendary_1, 24), isEquipped: true)) with { World = 8 },
        Of<PopupEquipmentDetail>(() => PopupEquipmentDetail.OpenAsync(Piece(ItemRarity.Exalted, 160), isEquipped: false))
            with { Variant = "Top" },
        Of<PopupEquipmentDetail>(() => PopupEquipmentDetail.OpenAsync(Piece(ItemRarity.Epic, 33), isEquipped: false))
            with { Variant = "Free", Prepare = () => EquipmentUtils.FreeUpgrade.SetCumulativeNormalUpgrade(99) },
        Of<PopupEquipmentDetail>(OpenWeaker) with { World = 8, Variant = "Weaker" },
        Of<PopupEquipmentScrap>(() => PopupEquipmentScrap.OpenAsync(Piece(ItemRarity.Rare, 1))),
        Of<PopupEquipmentScrap>(() => PopupEquipmentScrap.OpenAsync(Piece(ItemRarity.Rare, 12))) with { Variant = "Reset" },
        Of<PopupEquipmentScrap>(() => PopupEquipmentScrap.OpenAsync(Piece(ItemRarity.Epic_2, 12))) with { Variant = "Split" },
        Of<PopupGiveUp>(AskForWornGear) with { Variant = "Gear" },
        Of<PopupUpgradeEquipmentResult>(popup => popup.Show(Piece(ItemRarity.Epic, 24), levels: 6)),
        Of<PopupChestReview>(),
        Of<PopupPowerDelicate>(popup => popup.OnUpdatePower(11_900, 12_480)) with { ClosedByGame = true },
    ];

    static Task OpenWeaker()
    {
        // The legendary piece of level 40 is put on first, so that the epic one of level 1 meets
        // stronger gear in use.
        OfflineLogic.DoEquip(Piece(ItemRarity.Legendary, 40));
        return PopupEquipmentDetail.OpenAsync(Piece(ItemRarity.Epic, 1), isEquipped: false);
    }

    static void AskForWornGear() => Farewell.AskAsync(
        [Worn("GuardianGloves"), Worn("BlazingDragonBlade")], Texts.Of("Equipment/merge_cost"), Texts.Of("Equipment/merge"));

    static Possession Worn(string name)
    {
        // This row is not added to the player's items; the model is made from the row itself, and
        // its uid goes along as the only one.
        var row = GearShare.NewPiece(name, ItemRarity.Legendary_2, 82);
        return Possession.Of(DBHelper.GetPlayerEquipmentFromDB(row)!, [row.uid]);
    }

    static EquipmentModel Piece(ItemRarity rarity, int level)
    {
        // Takes the first item of the same list for each piece, so the pieces differ by rarity and
        // level and not by kind.
        var row = GearShare.NewPiece(DBHelper.GetEquipmentBySpecial(1)[0].name_code, rarity, level);
        DBHelper.AddNewItem(row);
        return DBHelper.GetPlayerEquipmentFromDB(row)!;
    }
}
