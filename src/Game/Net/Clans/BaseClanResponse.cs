namespace Gildrun.Net.Clans;

/// <summary>The answer to most changes of a clan.</summary>
public sealed class BaseClanResponse : DataResponse<BaseClanData>;
