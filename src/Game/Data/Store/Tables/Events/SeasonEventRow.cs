namespace Gildrun.Data;

/// <summary>A row that belongs to one season event.</summary>
public abstract class SeasonEventRow : ConfigRow
{
    public string event_code = "";
}
