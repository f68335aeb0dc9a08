namespace Gildrun.Meta.Equipment;

/// <summary>The next step with a hero: one that is not owned must be unlocked first.</summary>
public enum HeroStatus { Unlock, LevelUp }
