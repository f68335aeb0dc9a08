using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Another player as his profile shows him: the hero that he plays, dancing, with his numbers and what he wears.</summary>
public sealed class PlayerShowcase : Component
{
    [Child] PosedFigure m_Dancer = null!;
    [Child] Label txtDmg = null!;
    [Child] Label txtHp = null!;
    [Child] EquipmentShowcaseUI m_EquipmentShowcase = null!;

    public void Clear()
    {
        m_Dancer.SetActive(false);
        txtDmg.Text = "-";
        txtHp.Text = "-";
        m_EquipmentShowcase.LoadData(null, null);
    }

    public void Show(PlayerProfileData profile)
    {
        Clear();
        m_EquipmentShowcase.LoadData(profile.playerEquipment, profile.playerEquipmentItems);

        if (DBHelper.GetHeroFromPlayerHero(HeroOf(profile)) is not { } hero) return;

        var stats = hero.CalcStats_Outsider(
            profile.playerEquipment ?? new DBPlayerEquipment(), profile.playerEquipmentItems, profile.playerAlchemyStoneItem,
            profile.playerHeros, profile.playerUpgrades);
        txtDmg.Text = $"{Math.Floor(stats.m_Dmg)}";
        txtHp.Text = $"{Math.Floor(stats.m_HP)}";
        m_Dancer.SetActive(true);
        m_Dancer.Present(hero.m_NameCode, WeaponOf(profile));
    }

    /// <summary>The hero that a player plays; the starting hero for one whose server does not tell.</summary>
    public static DBPlayerHero? HeroOf(PlayerProfileData profile) => profile.playerCurrentHero is { uid.Length: > 0 } current
        ? current
        : profile.playerHeros.Find(hero => hero.hero_name_code == DBHelper.StartingHero);

    /// <summary>The weapon that a player holds: the usual one, if he wears none that the game knows.</summary>
    public static WeaponModel WeaponOf(PlayerProfileData profile) =>
        HeroModel.WeaponOf(DBHelper.GetPlayerEquipmentItemByUid(profile.playerEquipment?.weapon, profile.playerEquipmentItems))
        ?? GameUtils.LoadDefaultWeapon();
}
