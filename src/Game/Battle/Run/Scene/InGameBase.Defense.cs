using System.Numerics;
using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Run;

// Runs in which the hero guards a target.
public abstract partial class InGameBase
{
    /// <summary>The guarded target that is nearest to a place; enemies prefer it to the hero.</summary>
    public virtual ZombieTargetAttack? FindDefenseTarget(Vector2 place) => null;

    /// <summary>Whether a target stands on the field now.</summary>
    protected virtual bool SpawnDefenseTarget() => false;

    public virtual bool HasReachedAllDefenseGoals() => false;
}
