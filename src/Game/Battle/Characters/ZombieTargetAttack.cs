namespace Gildrun.Battle.Characters;

/// <summary>The point that enemies walk to and strike: the middle of a hero, a decoy or a guarded thing.</summary>
public class ZombieTargetAttack : Component
{
    public bool IS_HERO = true;

    /// <summary>Whether a mob that goes for it turns to something nearer when targets are chosen anew.</summary>
    public bool IS_FORCED_DISTANCE = true;

    public bool CAN_ATTACK = true;
}
