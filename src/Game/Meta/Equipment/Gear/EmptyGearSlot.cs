using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>A slot of gear without a piece: it shows what it waits for, and says where that comes from.</summary>
public sealed class EmptyGearSlot : Component
{
    public EquipmentType equipmentType;

    [Child] Image m_Icon = null!;

    public void ClickSlot() =>
        PopupTooltip.getInstance().ShowInfo(Texts.Of("Equipment/slot_from", Texts.Of($"Equipment/slot_{equipmentType}")), Object);

    protected override void OnCreate() => m_Icon.Picture = GameUtils.LoadDefaultEquipmentImage(equipmentType);
}
