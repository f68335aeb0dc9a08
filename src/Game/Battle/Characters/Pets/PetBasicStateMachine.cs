namespace Gildrun.Battle.Characters;

/// <summary>A pet in battle: it keeps up with its hero, and near him goes for the nearest enemy.</summary>
public sealed class PetBasicStateMachine(BasePetController pet) : PetStateMachine(pet)
{
    const float RestAfterAttack = 0.1f;

    readonly PetState_Idle idleState = new(pet);
    readonly PetState_Attack attackState = new(pet);
    readonly PetState_FollowHero followHeroState = new(pet);
    readonly PetState_KeepDistance keepDistanceState = new(pet);
    readonly PetState_DetectEnemies detectEnemiesState = new(pet);
    readonly PetState_CheckDistanceHero checkDistanceHeroState = new(pet);
    readonly PetState_CheckDistanceEnemy checkDistanceEnemyState = new(pet);

    public override void StartBehaving() => SwitchBehavior(followHeroState);

    protected override void ToNextBehavior(PetBehaviorState ended)
    {
        if (ended == attackState) SwitchBehavior(idleState, RestAfterAttack);
        else SwitchBehavior(NextAfter(ended));
    }

    PetBehaviorState NextAfter(PetBehaviorState ended) => ended switch
    {
        PetState_Idle => checkDistanceHeroState,
        PetState_CheckDistanceHero => m_Pet.IsNearHero ? detectEnemiesState : followHeroState,
        PetState_FollowHero => detectEnemiesState,
        _ when m_Pet.Target is null => m_Pet.CheckDistancePlayer() ? detectEnemiesState : checkDistanceHeroState,
        PetState_DetectEnemies => checkDistanceEnemyState,
        _ when !m_Pet.IsNearEnemy => keepDistanceState,
        _ when m_Pet.CanAttack => attackState,

        // While it gets its breath back, the hero must not run away from it.
        _ => m_Pet.CheckDistancePlayer() ? checkDistanceEnemyState : checkDistanceHeroState,
    };
}
