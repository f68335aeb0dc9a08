namespace Gildrun.Data;

/// <summary>A season event; the first row is the current one.</summary>
[RefreshedAs("season_event_configs")]
public sealed class DBSeasonEventConfig : SeasonEventRow
{
    public string event_activity = "";
    public string event_name = "";
    public int season_number;
    public string start_date = "";
    public string end_date = "";
    public string show_date = "";
    public string hide_date = "";
    public SeasonEventConfigData data = new();

    public override string getId() => event_code;
}
