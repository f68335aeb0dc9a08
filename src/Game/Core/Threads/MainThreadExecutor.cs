namespace Gildrun.Core;

/// <summary>Hands an action from any thread to the next frame.</summary>
public static class MainThreadExecutor
{
    public static void ExecuteInUpdate(Action action) => MainThread.Post(action);
}
