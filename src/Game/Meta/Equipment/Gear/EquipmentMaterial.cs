/*
 * Shows a material's icon with a shortened count, and hands a click to whatever ClickAction holds,
 * if anything.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>A chip that tells how much the player holds of what one slot's upgrades take.</summary>
public sealed class EquipmentMaterial : Component
{
    [Child] Image imgItem = null!;
    [Child] Label txtValue = null!;

    /// <summary>
    /// Either setter fills this, and GetInfo builds its term from it, so one of them has to run
    /// first.
    /// </summary>
    string m_NameCode = "";

    public Action<EquipmentMaterial>? ClickAction { get; set; }

    public void SetEquipmentNameCode(string nameCode)
    {
        m_NameCode = nameCode;
        imgItem.Picture = GameUtils.LoadDefaultEquipmentSmallIcon(nameCode);
    }

    public void SetEquipmentType(EquipmentType type)
    {
        // The enum's name serves as the code: EquipmentType.weapon makes GetInfo ask for
        // "Equipment/info_m_weapon".
        m_NameCode = $"{type}";
        imgItem.Picture = GameUtils.LoadDefaultEquipmentImage(type);
    }

    public void SetValue(int count) => txtValue.Text = AbbrevationUtils.AbbreviateNumber(count);

    public string GetInfo() => Texts.Of($"Equipment/info_m_{m_NameCode}");

    public void Click() => ClickAction?.Invoke(this);
}
