/*
 * Turns the gear flags in the hero's run stats into skill objects and sets them off on demand.
 * SkillsOfGear reads the flags, and ApplyEquipmentPerkSkill gets the object through GetSkill and
 * starts it. Trigger only looks an object up and never makes one, so the gear must be applied
 * first.
 */
using System.Numerics;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

// The skills that his gear gives.
public sealed partial class HeroSkillController
{
    public void ApplyEquipmentPerkSkills()
    {
        foreach (var skill in SkillsOfGear()) ApplyEquipmentPerkSkill(skill);
    }

    public void ApplyEquipmentPerkSkill(EquipmentPerkSkill equipmentPerk)
    {
        if (DBHelper.GetPerkModelByPerkNameType(equipmentPerk) is not { m_IsFromEquipment: true } perk) return;
        // A skill already listed is left as it is, so applying the same gear again does not set it
        // twice.
        if (GetSkill(perk.m_PerkName) is not HeroEquipmentPerkSkill skill || m_EquipmentPerkSkills.Contains(skill)) return;
        m_EquipmentPerkSkills.Add(skill);
        skill.SetSkill(perk.Clone());
    }

    /// <summary>Sets off a skill of his gear that waits for a step, a hit, a kill or a healing.</summary>
    public void Trigger(EquipmentPerkSkill equipmentPerk, Vector2 position)
    {
        if (m_SkillDatabase.GetValueOrDefault(PerkOf(equipmentPerk)) is HeroEquipmentPerkSkill { m_Active: true } skill)
            skill.UseSkillAt(position);
    }

    /// <summary>
    /// Relies on both enums keeping the same order: value 2 here is the second PerkType after
    /// ArrowRain.
    /// </summary>
    static PerkType PerkOf(EquipmentPerkSkill skill) => PerkType.ArrowRain + (int)skill;

    IEnumerable<EquipmentPerkSkill> SkillsOfGear()
    {
        var gear = m_Hero.m_HeroData;
        if (gear.m_ArrowRain) yield return EquipmentPerkSkill.ArrowRain;
        if (gear.m_Freeze) yield return EquipmentPerkSkill.StopBarrier;
        if (gear.m_RadiationOnKill) yield return EquipmentPerkSkill.RadiationKill;
        if (gear.m_RadiationOnMove) yield return EquipmentPerkSkill.RadiationMove;
        // Three flags share this one skill, which is yielded once even if all are set.
        if (gear.m_RadiationWhileIdle || gear.m_RadiationOnHit || gear.m_RadiationOnHeal) yield return EquipmentPerkSkill.RadiationIdle;
        if (gear.m_PirateCannon) yield return EquipmentPerkSkill.PirateCannon;
    }
}
