namespace Gildrun.Meta.Home;

/// <summary>Asks the player to rate the game after a happy moment.</summary>
public sealed partial class PopupRate
{
    /// <summary>Set by such a moment; the popup shows at its next chance.</summary>
    public static bool trigger { get; set; }

    public static void ShowRate() => trigger = false;

    [OnReset]
    static void Reset() => trigger = false;
}
