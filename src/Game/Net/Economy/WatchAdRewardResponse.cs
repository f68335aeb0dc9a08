namespace Gildrun.Net.Economy;

/// <summary>The answer to earning a bundle by an advertisement.</summary>
public sealed class WatchAdRewardResponse : DataResponse<WatchAdRewardData>;
