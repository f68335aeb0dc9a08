using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>One perk of a piece or a stone, behind the frame of the rarity that opens it; locked until then.</summary>
public sealed class EquipmentPerkItem : Component
{
    public const float LockedOpacity = 0.65f;

    static readonly ItemRarity[] s_Tiers = [.. Enum.GetValues<ItemRarity>().Select(Rarities.Tier).Distinct()];
    static readonly Color s_Beige = Color.Parse("#f5e1b6");
    static readonly Color s_LightBeige = Color.Parse("#ecd094");

    [Child] Image imgBackground = null!;
    [Child] Image imgPerk = null!;
    [Child] Label txtDesc = null!;
    [Child] SceneObject iconLock = null!;

    ItemRarity m_OpensAt;

    /// <summary>Fills a list of these with an item's perks, one for each tier that has one.</summary>
    public static void ShowAll(Layout list, OwnedItemModel item, ItemRarity upTo = ItemRarity.Exalted) =>
        ShowAll(list, item.m_ListPerks, item.m_Rarity, upTo);

    /// <inheritdoc cref="ShowAll(Layout, OwnedItemModel, ItemRarity)"/>
    public static void ShowAll(Layout list, ListEquipmentPerkModel? held, int rarity, ItemRarity upTo = ItemRarity.Exalted)
    {
        var perks = held ?? new();
        var tiers = Array.FindAll(s_Tiers, tier => tier <= upTo && perks.At((int)tier) is not null);
        list.SetItems(tiers, (EquipmentPerkItem row, ItemRarity tier) =>
        {
            row.SetEquipmentPerk(perks.At((int)tier)!, tier, isActive: rarity >= (int)tier);
            row.imgBackground.Color = Array.IndexOf(s_Tiers, tier) % 2 == 0 ? s_Beige : s_LightBeige;
        });
    }

    public void SetEquipmentPerk(EquipmentPerkModel perk, ItemRarity rarity, bool isActive)
    {
        imgPerk.Picture = RewardLook.GetBgRaritySprite(rarity);
        txtDesc.Text = EquipmentUtils.GetEquipmentPerkDesc(perk);
        txtDesc.Opacity = isActive ? 1 : LockedOpacity;
        iconLock.SetActive(!isActive);
        m_OpensAt = rarity;
    }

    public void ClickLocked() =>
        PopupTooltip.getInstance().ShowInfo(Texts.Of("Equipment/perk_opens", Texts.Of($"ItemRarity/{m_OpensAt}")), Object);
}
