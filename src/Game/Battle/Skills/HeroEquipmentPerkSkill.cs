using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A skill that a piece of gear gives. It has one level only, and its cooldown has run out when the battle starts.</summary>
public abstract class HeroEquipmentPerkSkill : HeroActiveSkill
{
    public sealed override void SetSkill(PerkModel perk, int level)
    {
        LoadPrefabs();
        base.SetSkill(perk, level);
    }

    public sealed override void LevelUp() { }

    public override void UseSkill() => UseSkillAt(m_Hero.Position);

    /// <summary>The hero has taken the step, the hit, the kill or the healing that the skill waits for.</summary>
    public virtual void UseSkillAt(Vector2 position)
    {
        if (!MayUse) return;
        if (m_Hero.IS_ALIVE) Fire(position);
        EnterCooldown();
    }

    public override void EnterCooldown() => currentCooldown = PerkCooldown;

    /// <param name="position">Where the hero stands, or where what set it off has happened.</param>
    protected abstract void Fire(Vector2 position);
}
