namespace Gildrun.Battle.Skills;

/// <summary>What a skill sends out to turn contacts into hits.</summary>
public abstract class ActiveProjectile : Component;
