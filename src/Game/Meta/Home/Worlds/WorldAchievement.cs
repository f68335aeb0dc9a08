using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>One chest of a world, and how the player stands to it.</summary>
/// <param name="Number">Its place among the chests of its world, from 1.</param>
public sealed record WorldAchievement(DBWorldConfig World, DBAchievement Row, int Number, bool IsTop, bool IsReached, bool IsReceived)
{
    public bool CanClaim => IsReached && !IsReceived;
}
