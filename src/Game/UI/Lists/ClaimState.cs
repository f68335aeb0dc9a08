namespace Gildrun.UI;

/// <summary>How far the player is with something that pays once.</summary>
public enum ClaimState { Locked, Ready, Taken }

/// <summary>The state of a quest, a chest or a rung, and the ground that tells it.</summary>
public static class ClaimStates
{
    public static ClaimState Of(bool isReached, bool isTaken) =>
        isTaken ? ClaimState.Taken : isReached ? ClaimState.Ready : ClaimState.Locked;

    /// <summary>Gold waits to be taken, white is open, brown sleeps.</summary>
    public static Picture? Ground(this ClaimState state) => Assets.Load<Picture>(state switch
    {
        ClaimState.Ready => "Controls/row/claim",
        ClaimState.Taken => "Controls/row/done",
        _ => "Controls/row/plain",
    });
}
