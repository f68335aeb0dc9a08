/*
 * Checks that a hero is drawn with the weapon he really wears, both the player's own at home and
 * another player's in a profile. Both tests share one epic staff and compare loaded art by
 * identity.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class HeldWeaponTests : HomeTest
{
    readonly DBPlayerEquipmentItem m_Staff = new() { uid = "staff", e_name_code = "MagicStaff", level = 1, rarity = (int)ItemRarity.Epic };

    [Fact]
    public void AtHomeAHeroHoldsTheWeaponThatHeTakesToBattle()
    {
        DBHelper.AddNewItem(m_Staff);
        var slots = DBHelper.GetPlayerEquipment();
        slots.weapon = m_Staff.uid;
        DBHelper.AddNewItem(slots);
        GoHome();
        Assert.Same(Art("MagicStaff_2"), Hub.Object.GetAllInChildren<PosedFigure>().First().Get<Figure>()?.Weapon);
    }

    /// <summary>
    /// The profile names its weapon by uid. "staff" is among its items, while "lost" matches none
    /// of them and must fall back to the crossbow.
    /// </summary>
    [Theory]
    [InlineData("staff", "MagicStaff_2")]
    [InlineData("lost", "Crossbow")]
    public void SoDoesAnotherPlayersHero(string worn, string art)
    {
        var profile = new GetFriendDetailData { playerEquipment = new() { weapon = worn }, playerEquipmentItems = [m_Staff] };
        Assert.Same(Art(art), GameUtils.LoadWeaponArt(PlayerShowcase.WeaponOf(profile)));
    }

    static WeaponArt Art(string name) => Assert.IsType<WeaponArt>(Assets.Find<WeaponArt>(name));
}
