namespace Gildrun.Battle.Characters;

/// <summary>One attack: the shot leaves at its clip's event, and the state ends with the clip.</summary>
public sealed class PetState_Attack : PetBehaviorState
{
    const string AtkClip = BasePetController.AtkClip;

    public PetState_Attack(BasePetController pet) : base(pet)
    {
        pet.m_SkeletonAnim.Happened += OnClipEvent;
        pet.m_SkeletonAnim.Completed += OnClipCompleted;
    }

    protected override void OnStart() => m_PetOwner.Attack();

    void OnClipEvent(ClipPlay play, string name)
    {
        if (IS_ACTIVE && m_PetOwner.IS_ACTIVE && name == AtkClip) m_PetOwner.DoSpawnProjectile();
    }

    void OnClipCompleted(ClipPlay play)
    {
        if (play.Name == AtkClip) EndState();
    }
}
