using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>A skill that a piece of gear gives: it has one level only.</summary>
public abstract class HeroEquipmentPerkSkill : HeroActiveSkill
{
    public sealed override void LevelUp() { }

    /// <summary>The hero has taken the step, the hit, the kill or the healing that the skill waits for.</summary>
    public virtual void UseSkillAt(Vector2 position) => UseSkill();
}
