namespace Gildrun.Core;

/// <summary>Runs an action once, after a delay; it outlives the scene and whoever asked.</summary>
public static class CallFuncDelay
{
    /// <summary>Game time stands still in a pause, real time does not. A delay of 0 means the next frame.</summary>
    public static DelayedCall CallFunc(float delay, bool realTime, Action? action) =>
        action is null ? default : realTime ? Later.CallInRealTime(delay, action) : Later.Call(delay, action);
}
