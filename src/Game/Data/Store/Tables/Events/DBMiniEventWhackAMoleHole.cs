namespace Gildrun.Data;

/// <summary>A kind of mole; its times and weights hold one number for each game level, separated by "|".</summary>
[RefreshedAs("mini_event_whackamole_hole")]
public sealed class DBMiniEventWhackAMoleHole : ConfigRow
{
    public string mode_type = "";
    public int health;
    public int point;
    public string show_time = "";
    public string spawn_rate = "";
    public Dictionary<string, string>? data;
}
