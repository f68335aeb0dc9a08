namespace Gildrun.Net.Errors;

/// <summary>The one place where a notice about a failed answer meets the popups.</summary>
public static class ErrorPresenter
{
    /// <summary>Told of every notice that is presented.</summary>
    public static event Action<ErrorNotice>? Presented;

    public static void Present(ErrorNotice notice)
    {
        Log.Info($"Shown to the player: {notice}");
        Presented?.Invoke(notice);
    }

    [OnReset]
    static void Reset() => Presented = null;
}
