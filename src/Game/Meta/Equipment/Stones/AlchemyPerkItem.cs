using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>One thing that a stone in the circle does in battle.</summary>
public sealed class AlchemyPerkItem : Component
{
    [Child] Image imgHelped = null!;
    [Child] Image iconPerk = null!;
    [Child] Label txtAlchemyName = null!;
    [Child] Label txtPerkDesc = null!;

    public void SetEquipmentPerk(AlchemyStoneModel stone, EquipmentPerkModel perk)
    {
        var look = RewardLook.Stone(stone.m_NameCode, (ItemRarity)stone.m_Rarity);
        imgHelped.Picture = look.Perk ?? look.Icon;
        iconPerk.Picture = Stones.StatIconOf(stone);
        txtAlchemyName.Term = Stones.NameTerm(stone);
        txtAlchemyName.Color = GameUtils.GetColorOfHeroRarity(stone.m_Rarity);
        txtPerkDesc.Text = EquipmentUtils.GetEquipmentPerkDesc(perk);
    }
}
