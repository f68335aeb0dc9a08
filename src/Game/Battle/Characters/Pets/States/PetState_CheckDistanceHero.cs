namespace Gildrun.Battle.Characters;

/// <summary>One look at how far away the hero is.</summary>
public sealed class PetState_CheckDistanceHero(BasePetController pet) : PetBehaviorState(pet)
{
    protected override void OnUpdate()
    {
        m_PetOwner.CheckDistancePlayer();
        EndState();
    }
}
