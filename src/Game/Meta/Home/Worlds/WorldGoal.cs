using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>One chest of a world, and how the player stands to it.</summary>
public sealed record WorldGoal(DBAchievement Row, bool IsTop, bool IsReached, bool IsReceived)
{
    public bool CanClaim => IsReached && !IsReceived;
}
