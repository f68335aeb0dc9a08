namespace Gildrun.Battle.Characters;

/// <summary>One thing that a pet does, until it is done or its time is up.</summary>
public abstract class PetBehaviorState(BasePetController pet)
{
    float m_TimeLeft;

    public bool IS_ACTIVE { get; private set; }

    protected BasePetController m_PetOwner { get; } = pet;

    /// <param name="seconds">Without them it goes on until it is done.</param>
    public void StartState(float seconds = float.PositiveInfinity)
    {
        IS_ACTIVE = true;
        m_TimeLeft = seconds;
        OnStart();
        if (seconds <= 0) EndState();
    }

    /// <summary>Once a frame.</summary>
    public void Update(float deltaTime)
    {
        m_TimeLeft -= deltaTime;
        if (m_TimeLeft <= 0) EndState();
        else OnUpdate();
    }

    /// <summary>Once a physics step.</summary>
    public virtual void FixedUpdate() { }

    /// <summary>Hands over to whatever comes next.</summary>
    public void EndState()
    {
        if (!IS_ACTIVE) return;
        IS_ACTIVE = false;
        m_PetOwner.EndState(this);
    }

    protected virtual void OnStart() { }

    protected virtual void OnUpdate() { }
}
