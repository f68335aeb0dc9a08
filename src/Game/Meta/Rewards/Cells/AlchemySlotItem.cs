using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Rewards;

/// <summary>The cell of a stone, with the perk that it strengthens, or of the socket that waits for one.</summary>
public sealed class AlchemySlotItem : SlotItem
{
    /// <summary>The socket that it shows while it is empty.</summary>
    public EquipmentType equipmentType = EquipmentType.atk_alchemy_stone;

    [Child] Image imgPerk = null!;

    /// <summary>Its own copy.</summary>
    public AlchemyStoneModel? alchemyModel { get; private set; }

    public Action<AlchemyStoneModel?>? ActionClickAlchemyStone { get; set; }

    public void SetAlchemyStoneModel(AlchemyStoneModel? model, EquipmentType defaultType)
    {
        alchemyModel = model?.Clone();
        equipmentType = model?.m_EquipType ?? defaultType;
        if (model is not null) Object.Name = $"Item{model.m_NameCode}";
        UpdateUI();
    }

    public void UpdateUI()
    {
        SetConfigAlchemyStone(alchemyModel?.m_NameCode ?? "", alchemyModel?.m_Rarity ?? 0);
        ShowNewNotice(!only_for_show && alchemyModel is { m_OnNew: true });
    }

    /// <summary>Shows a stone that nobody owns; false when there is no such stone.</summary>
    public bool SetConfigAlchemyStone(string nameCode, int rarity)
    {
        var look = RewardLook.Stone(nameCode, (ItemRarity)rarity);

        // A stone does nothing for its perk until it is epic.
        imgPerk.Picture = look.Perk;
        imgPerk.Grey = look.Grade < ItemRarity.Epic ? 1 : 0;
        bool attacks = DBHelper.GetAlchemyStoneByNameCode(nameCode)?.type == 0;
        var socket = attacks ? EquipmentType.atk_alchemy_stone : EquipmentType.hp_alchemy_stone;
        return Draw(look, equipmentType, GameUtils.LoadDefaultEquipmentSmallIcon($"{socket}"));
    }

    public void ClickSlot() => ActionClickAlchemyStone?.Invoke(alchemyModel);
}
