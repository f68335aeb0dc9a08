namespace Gildrun.Net.Economy;

/// <summary>The answer to earning rubies by an advertisement.</summary>
public sealed class WatchAdsRubyResponse : DataResponse<BaseRewardData>;
