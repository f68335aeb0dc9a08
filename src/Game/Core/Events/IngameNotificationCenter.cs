namespace Gildrun.Core;

/// <summary>Tells what happens in a battle, with a table of named values or without one.</summary>
public sealed class IngameNotificationCenter : BattleCenter<IReadOnlyDictionary<string, object?>?>
{
    public static IngameNotificationCenter DefaultCenter { get; private set; } = new();

    public void PostNotification(string name) => PostNotification(name, null);

    [OnReset]
    static void Reset() => DefaultCenter = new IngameNotificationCenter();
}
