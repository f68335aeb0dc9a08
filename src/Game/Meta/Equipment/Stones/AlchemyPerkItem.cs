using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>One thing that a stone in the circle does in battle.</summary>
public sealed class AlchemyPerkItem : Component
{
    [Child] Image iconPerk = null!;
    [Child] Label txtAlchemyName = null!;
    [Child] Label txtPerkDesc = null!;

    public void SetEquipmentPerk(AlchemyStoneModel stone, EquipmentPerkModel perk)
    {
        iconPerk.Picture = Stones.StatIconOf(stone);
        txtAlchemyName.Term = Stones.NameTerm(stone);
        txtAlchemyName.Color = GameUtils.GetColorOfQuality(stone.m_Rarity);
        txtPerkDesc.Text = EquipmentUtils.GetEquipmentPerkDesc(perk);
    }
}
