namespace Gildrun.Data;

/// <summary>A day ("Daily") or a milestone ("Sum") of a season event's calendar.</summary>
[RefreshedAs("season_event_checkin")]
public sealed class DBSeasonEventCheckin : SeasonEventRow
{
    public string name_code = "";
    public string type = "";
    public int day;
    public List<ItemRewardDataConfig> rewards = [];

    public override string getId() => $"{event_code}_{name_code}";
}
