namespace Gildrun.Net.Clans;

/// <summary>A page of found clans.</summary>
public sealed class SearchClanData : Paged
{
    public List<ClanData> clan = [];
}
