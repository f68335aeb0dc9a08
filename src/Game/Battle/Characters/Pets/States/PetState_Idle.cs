namespace Gildrun.Battle.Characters;

/// <summary>Standing still, for as long as the state is given.</summary>
public sealed class PetState_Idle(BasePetController pet) : PetBehaviorState(pet)
{
    protected override void OnStart() => m_PetOwner.DoIdle();
}
