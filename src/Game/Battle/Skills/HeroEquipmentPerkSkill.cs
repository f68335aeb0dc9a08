namespace Gildrun.Battle.Skills;

/// <summary>A skill that a piece of gear gives: it has one level only.</summary>
public abstract class HeroEquipmentPerkSkill : HeroActiveSkill
{
    public sealed override void LevelUp() { }
}
