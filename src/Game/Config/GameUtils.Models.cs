/*
 * Looks up weapons, heroes, zombies and enemy guns by name; a missing weapon is replaced by a
 * starting one, while the others can come back as null.
 */
using Gildrun.Data;

namespace Gildrun.Config;

public static partial class GameUtils
{
    const string StartingWeapon = "Crossbow";

    /// <summary>What a hero without a weapon holds: a crossbow that adds no damage.</summary>
    public static WeaponModel LoadDefaultWeapon()
    {
        var weapon = WeaponOrStartingOne(StartingWeapon);
        weapon.m_Dmg = 0;
        weapon.m_IsDefault = true;
        return weapon;
    }

    public static WeaponModel LoadDefaultWeapon(HeroClass heroClass) => WeaponOrStartingOne(heroClass.ToString());

    /// <summary>
    /// Tries three steps: for "Bow" the weapon default_Bow, then Default, then the bare model from
    /// WeaponOrStartingOne.
    /// </summary>
    public static WeaponModel LoadDefaultWeapon(string nameCode) =>
        DBHelper.GetWeaponConfigByNameCode($"default_{nameCode}") ?? WeaponOrStartingOne("Default");

    /// <summary>
    /// A clone, so that the caller can change it without altering the configured hero.
    /// </summary>
    public static HeroModel? LoadHeroBaseConfig(string nameCode) => DBHelper.GetHeroByNameCode(nameCode)?.Clone();

    public static ZombieModel? LoadZombieBaseConfig(string nameCode) => DBHelper.GetZombieModelByNameCode(nameCode);

    public static EnemyGunModel? LoadEnemyGunModel(string? nameCode) => DBHelper.GetEnemyGunModelByNameCode(nameCode);

    /// <summary>
    /// The fallback has only its names set; its other fields keep the defaults of WeaponModel.
    /// </summary>
    static WeaponModel WeaponOrStartingOne(string nameCode) =>
        DBHelper.GetWeaponConfigByNameCode(nameCode) ?? new WeaponModel { m_Name = StartingWeapon, m_NameCode = StartingWeapon };
}
