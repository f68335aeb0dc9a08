namespace Gildrun.Battle.Characters;

/// <summary>One look at whether its target is in reach.</summary>
public sealed class PetState_CheckDistanceEnemy(BasePetController pet) : PetBehaviorState(pet)
{
    protected override void OnUpdate()
    {
        m_PetOwner.CheckEnemyInRange();
        EndState();
    }
}
