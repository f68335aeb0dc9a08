using Gildrun.Data;
using Gildrun.Meta.Equipment;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.DevTools;

sealed class MergeSamples : PopupSamples
{
    const string Gloves = "HunterGloves";

    protected override Sample[] Samples =>
    [
        Of<PanelFuse>() with { World = 20 },
        Of<PanelFuse>() with { Variant = "Empty" },
        Of<PanelFuse>(panel => Choose(panel, Epic_1, Epic)) with { Variant = "BySlot", World = 20, Prepare = GiveGloves },
        Of<PanelFuse>(panel => Choose(panel, Rare, Rare, Rare)) with { Variant = "Ready", World = 20, Prepare = GiveGloves },
        Of<PopupFusionResult>(popup => popup.Show(Piece(Epic), Piece(Rare), Piece(Rare), Piece(Rare))) with { Seconds = 2 },
        Of<PopupFusionAll>(popup => popup.Show(null, FuseItemType.Equipment)) with { Seconds = 0.9f },
    ];

    static EquipmentModel Piece(ItemRarity rarity) => DBHelper.GetPlayerEquipmentFromDB(GearShare.NewPiece(Gloves, rarity, level: 18))!;

    static void GiveGloves() =>
        DBHelper.AddNewItems(new[] { Rare, Rare, Rare, Epic, Epic, Epic_1 }
            .Select(rarity => GearShare.NewPiece(Gloves, rarity, level: 12)));

    static void Choose(PanelFuse panel, params ItemRarity[] rarities)
    {
        panel.Show();
        foreach (var rarity in rarities)
            panel.OnSelectItem(DBHelper.GetListPlayerEquipmentItems(Gloves, (int)rarity)
                .Find(gear => panel.Selection.isSelected(gear) < 0));
    }
}
