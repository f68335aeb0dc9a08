using System.Numerics;

namespace Gildrun.Battle.Characters;

/// <summary>A pet on a screen: it stands a while, and strolls to another place.</summary>
public sealed class PetIdleStateMachine(BasePetController pet) : PetStateMachine(pet)
{
    const int ShortestRest = 5, LongestRest = 6;

    readonly PetState_Idle idleState = new(pet);
    readonly PetState_MoveWithoutHeroToPos moveState = new(pet);

    Vector2 m_MinLimit, m_MaxLimit;

    /// <summary>The corners of the room in which it strolls.</summary>
    public void SetLimits(Vector2 min, Vector2 max)
    {
        m_MinLimit = min;
        m_MaxLimit = max;
    }

    public override void StartBehaving() => SwitchBehavior(idleState, Dice.Range(ShortestRest, LongestRest + 1));

    protected override void ToNextBehavior(PetBehaviorState ended)
    {
        if (ended != idleState)
        {
            StartBehaving();
            return;
        }
        moveState.posTarget = m_MinLimit + (m_MaxLimit - m_MinLimit) * new Vector2(Dice.Value, Dice.Value);
        SwitchBehavior(moveState, m_Pet.SecondsTo(moveState.posTarget));
    }
}
