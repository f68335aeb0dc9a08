namespace Gildrun.Battle.Characters;

/// <summary>Running to its target until that is in reach, or gone.</summary>
public sealed class PetState_KeepDistance(BasePetController pet) : PetBehaviorState(pet)
{
    public override void FixedUpdate() => m_PetOwner.MoveTowardEnemy();

    protected override void OnUpdate()
    {
        if (m_PetOwner.Target is null || m_PetOwner.CheckEnemyInRange()) EndState();
    }
}
