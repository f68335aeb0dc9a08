namespace Gildrun.Battle.Characters;

/// <summary>Running to its place beside the hero, unless there is somebody to strike on the way.</summary>
public sealed class PetState_FollowHero(BasePetController pet) : PetBehaviorState(pet)
{
    public override void FixedUpdate() => m_PetOwner.MoveTowardPlayer();

    protected override void OnUpdate()
    {
        if (m_PetOwner.CheckBesidePlayer() || m_PetOwner.CheckReadyToFight()) EndState();
    }
}
