namespace Gildrun.Battle.Characters;

/// <summary>The point that enemies walk to and strike: on a hero, a decoy or a guarded thing.</summary>
public class ZombieTargetAttack : Component;
