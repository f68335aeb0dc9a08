namespace Gildrun.UI;

/// <summary>What a player has typed to rename himself or his clan.</summary>
public static class NewName
{
    /// <summary>Without the blanks around it. Null for the present name, which is not sold again: its page only closes.</summary>
    public static string? Read(TextField field, string present) => field.Text.Trim() is var name && name != present ? name : null;
}
