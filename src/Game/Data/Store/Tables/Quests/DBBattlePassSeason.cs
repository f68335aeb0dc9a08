namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>A season of the battle pass; it runs from its start up to, but without, its end.</summary>
[RefreshedAs("bp_seasons")]
public sealed class DBBattlePassSeason : ConfigRow
{
    public int season;
    public int show;
    public string name_code = "";
    public DateTime start_date;
    public DateTime end_date;
    public BPSeasonData data = new();

    public override string getId() => $"{season}";
}
