using System.Numerics;

namespace Gildrun.Battle.Characters;

/// <summary>Strolling to a place on a screen.</summary>
public sealed class PetState_MoveWithoutHeroToPos(BasePetController pet) : PetBehaviorState(pet)
{
    public Vector2 posTarget;

    public override void FixedUpdate() => m_PetOwner.MoveToward(posTarget);
}
