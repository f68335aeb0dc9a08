using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>One chest of a world, and how the player stands to it.</summary>
public readonly record struct WorldGoal(DBAchievement Row, bool IsTop, bool IsReached, bool IsReceived)
{
    public bool CanClaim => IsReached && !IsReceived;
}
