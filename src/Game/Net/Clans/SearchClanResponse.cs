namespace Gildrun.Net.Clans;

/// <summary>The answer to a search for clans.</summary>
public sealed class SearchClanResponse : DataResponse<SearchClanData>;
