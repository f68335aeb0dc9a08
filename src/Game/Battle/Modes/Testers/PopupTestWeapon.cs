/*
 * Swaps the hero's weapon in the middle of a run by way of a weapon perk. WeaponOf translates the
 * picked perk into a weapon and a pose, and OnApplyItemPerk replaces the old weapon perks,
 * re-equips the hero and lets the base class add the new perk.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using static Gildrun.Data.PerkType;

namespace Gildrun.Battle.Modes;

/// <summary>Puts any other weapon into the hero's hands, for this run.</summary>
public sealed class PopupTestWeapon : PerkPicker<PopupTestWeapon>
{
    protected override List<PerkModel>? AllPerks => GameDataManager.GetAllWeaponPerk();

    /// <summary>The weapon that a perk stands for, and how it is held.</summary>
    public static (WeaponType Weapon, WeaponPoseType Pose) WeaponOf(PerkType perk) => perk switch
    {
        SwordOfLight or BlessedBlade => (WeaponType.SwordOfLight, WeaponPoseType.melee_1),
        IronMace or LethalSwing => (WeaponType.IronMace, WeaponPoseType.melee_2),
        MagicStaff or StaffOfDoom => (WeaponType.MagicStaff, WeaponPoseType.gun2),
        AmethystBlade or OldSword => (WeaponType.OldSword, WeaponPoseType.melee_1),
        ShadowBlade or SoulEdge => (WeaponType.ShadowBlade, WeaponPoseType.melee_3),
        DemonScythe or SoulReaver => (WeaponType.DemonScythe, WeaponPoseType.melee_2),
        PumpkinBomb or SuperHellPumpkinBomb => (WeaponType.PumpkinBomb, WeaponPoseType.melee_2),
        FrostStaff => (WeaponType.FrostStaff, WeaponPoseType.gun2),
        BlizzardSummoner => (WeaponType.FrostStaff, WeaponPoseType.gun1),
        CandyFrenzy or SugarRush => (WeaponType.CandyFrenzy, WeaponPoseType.gun1),
        DragonBuster or BreathOfDragon => (WeaponType.DragonBuster, WeaponPoseType.gun1),
        Firecracker or EndlessExplosion => (WeaponType.Firecracker, WeaponPoseType.gun1),
        _ => (WeaponType.Crossbow, WeaponPoseType.gun1),
    };

    protected override void OnApplyItemPerk(PerkModel perk)
    {
        var (weapon, pose) = WeaponOf(perk.m_PerkName);
        // Must come before the base call, or the weapon perk just added would be removed as well.
        RunData.m_ListPerks.RemoveAll(held => held.m_Category == PerkCategory.Weapon);
        // The run's hero keeps the perk's name, the hero on the field the weapon's: LethalSwing is
        // stored here, but IronMace below.
        RunData.m_CurHero?.m_Weapon.m_NameCode = $"{perk.m_PerkName}";
        if (InGameManager.Hero is { } hero)
        {
            hero.m_HeroDataCurrent.m_Weapon.m_NameCode = $"{weapon}";
            hero.m_HeroDataCurrent.m_Weapon.m_Pose = pose;
            // Name and pose are both set by now, so the update sees the new pair.
            hero.UpdateWeapon();
            hero.m_SkillsController.Disarm();
        }
        base.OnApplyItemPerk(perk);
    }
}
