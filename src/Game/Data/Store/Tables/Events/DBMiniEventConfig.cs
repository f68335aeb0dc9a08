namespace Gildrun.Data;

/// <summary>When a mini event unlocks, and how long it runs.</summary>
[RefreshedAs("mini_event_configs")]
public sealed class DBMiniEventConfig : ConfigRow
{
    public string mini_event_name_code = "";
    public string mini_event_duration = "";

    /// <summary>"Level" or "Chapter"; anything else unlocks at once.</summary>
    public string mini_event_cond = "";

    public int cond_value;
    public Dictionary<string, string>? data;
}
