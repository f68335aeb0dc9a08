namespace Gildrun.LocalServer.Groups;

/// <summary>Who may change by hand what others can only play for.</summary>
static class Testers
{
    static readonly Lazy<string[]> s_Names = new(() =>
        JsonReading.Settings("remote-defaults").Text("list_tester").Split(',', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Whether the sender's own progress, or the list of names, says that he is one.</summary>
    public static bool Include(Call call) =>
        (call.Records.Get(SyncWrites.GameData)?["data"]).Number("is_tester") >= 1 || s_Names.Value.Contains(call.Account.Name);
}
