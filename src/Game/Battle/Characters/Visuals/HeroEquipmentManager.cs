using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>Dresses the figure on its object: a skin, the weapon in its hand, and pictures of gear in any slot.</summary>
[Requires(typeof(Figure))]
public sealed class HeroEquipmentManager : Component
{
    Figure Figure => Object.GetOrAdd<Figure>();

    readonly List<string> m_DressedSlots = [];

    /// <summary>Begins anew from a skin: the gear comes off, the weapon stays.</summary>
    public void SetSkin(string skin)
    {
        Figure.Skin = skin;
        foreach (string slot in m_DressedSlots) Figure.Replace(slot, picture: null);
        m_DressedSlots.Clear();
    }

    /// <summary>Shows the art of the weapon's skin if there is any, else that of its rarity.</summary>
    public void EquipWeapon(WeaponModel weapon, string skin = "") =>
        Hold(Assets.Find<WeaponArt>($"{weapon.m_NameCode}_{skin.Trim()}") ?? GameUtils.LoadWeaponArt(weapon));

    /// <summary>Without a picture the slot shows the figure's own again.</summary>
    public void EquipSlot(EquipAsset asset)
    {
        if (Figure.Replace(asset.m_SlotName, asset.m_Sprite)) m_DressedSlots.AddOnce(asset.m_SlotName);
        else Log.Error($"{Figure.Data} has no slot \"{asset.m_SlotName}\" to wear gear in");
    }

    /// <summary>Shows any art, as when a weapon evolves. Missing art leaves the hand as it is.</summary>
    public void Hold(WeaponArt? art) => Figure.Weapon = art ?? Figure.Weapon;
}

/// <summary>A picture of gear, and the slot of a figure that shows it.</summary>
public sealed record EquipAsset(string m_SlotName, Picture? m_Sprite);
