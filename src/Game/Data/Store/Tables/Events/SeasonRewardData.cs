namespace Gildrun.Data.Store.Tables.Events;

/// <summary>The look of a season reward.</summary>
public sealed class SeasonRewardData
{
    public string color = "";
    public string size = "";
}
