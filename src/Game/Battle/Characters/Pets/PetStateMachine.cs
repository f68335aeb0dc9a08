namespace Gildrun.Battle.Characters;

/// <summary>Decides what a pet does next, from what it has just done.</summary>
public abstract class PetStateMachine(BasePetController pet)
{
    protected BasePetController m_Pet { get; } = pet;

    public PetBehaviorState? GetCurrentState { get; private set; }

    public abstract void StartBehaving();

    public void EndState(PetBehaviorState state)
    {
        if (m_Pet.IS_ACTIVE && !m_Pet.IS_FAINTED) ToNextBehavior(state);
    }

    public void Update(float deltaTime) => GetCurrentState?.Update(deltaTime);

    public void FixedUpdate() => GetCurrentState?.FixedUpdate();

    protected abstract void ToNextBehavior(PetBehaviorState ended);

    /// <summary>The new state starts at once, and looks about it from the next frame on.</summary>
    protected void SwitchBehavior(PetBehaviorState next, float seconds = float.PositiveInfinity)
    {
        GetCurrentState = next;
        next.StartState(seconds);
    }
}
