namespace Gildrun.Battle.Enemies;

/// <summary>How a bouncing bullet gets along.</summary>
public enum BounceKind
{
    /// <summary>It falls, tumbles, and bursts at its third bounce or when its time is up.</summary>
    Dropped,

    /// <summary>It falls, and lies where it comes to rest until its time is up.</summary>
    Solid,

    /// <summary>It flies as its gun says, and leaps off the ground three times.</summary>
    Thrown,
}
