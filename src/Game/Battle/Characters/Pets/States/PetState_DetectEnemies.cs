namespace Gildrun.Battle.Characters;

/// <summary>One look around for somebody to go for.</summary>
public sealed class PetState_DetectEnemies(BasePetController pet) : PetBehaviorState(pet)
{
    protected override void OnUpdate()
    {
        m_PetOwner.SearchForEnemy();
        EndState();
    }
}
