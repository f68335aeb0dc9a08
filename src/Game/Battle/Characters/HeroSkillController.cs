namespace Gildrun.Battle.Characters;

/// <summary>Holds a hero's skills and switches them on, up and off.</summary>
public class HeroSkillController : Component;
