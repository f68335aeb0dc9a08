namespace Gildrun.Net.Economy;

/// <summary>The answer to scrapping an item or a pet.</summary>
public sealed class ScrapResponse : DataResponse<BaseRewardData>;
