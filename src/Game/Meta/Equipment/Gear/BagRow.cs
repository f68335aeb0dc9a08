using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>One line of the bag: pieces or materials, under a heading where a section begins.</summary>
public sealed record BagLine(string? Heading, EquipmentModel[] Pieces, string[] Materials);

/// <summary>Shows one line of the bag after the other.</summary>
public sealed class BagRow : Component
{
    public const int Columns = 5;

    [Child] Label m_Heading = null!;
    [Child] Layout listEquipmentItemHolder = null!;
    [Child] Layout listMaterialHolder = null!;

    public void Show(BagLine line)
    {
        m_Heading.Object.SetActive(line.Heading is not null);
        if (line.Heading is not null) m_Heading.Term = line.Heading;
        listEquipmentItemHolder.Object.SetActive(line.Pieces.Length > 0);
        listEquipmentItemHolder.SetItems<BasicSlotItem, EquipmentModel>(line.Pieces, ShowPiece);
        listMaterialHolder.Object.SetActive(line.Materials.Length > 0);
        listMaterialHolder.SetItems<EquipmentMaterial, string>(line.Materials, ShowMaterial);
    }

    static void ShowPiece(BasicSlotItem cell, EquipmentModel piece)
    {
        // On a piece that he has taken off, the arrow would look like "better than yours".
        cell.showLevelUp = false;
        cell.SetEquipmentModel(piece);
        cell.ShowNewNotice(EquipmentUtils.CanShowNew(piece) && EquipmentUtils.IsWearable(piece));
        cell.ActionClickEquipment = piece.m_IsMergeMaterial
            ? _ => PopupTooltip.getInstance().ShowInfo(Texts.Of("Equipment/merge_material_desc"), cell.Object)
            : gear => EquipmentHelper.ClickEquipment(gear, isEquipped: false);
    }

    static void ShowMaterial(EquipmentMaterial chip, string name)
    {
        chip.SetEquipmentNameCode(name);
        chip.SetValue(MyUtils.GetMaterial(DBHelper.CurrentGameData, name));
        chip.ClickAction = clicked => PopupTooltip.getInstance().ShowInfo(clicked.GetInfo(), clicked.Object);
    }
}
