namespace Gildrun.Net;

/// <summary>The answer to buying gold for rubies or an advertisement.</summary>
public sealed class BuyGoldPopupResponse : DataResponse<BaseRewardData>;

/// <summary>What an advertisement granted.</summary>
public sealed class WatchAdRewardData : BaseRewardData;

/// <summary>The answer to earning a bundle by an advertisement.</summary>
public sealed class WatchAdRewardResponse : DataResponse<WatchAdRewardData>;

/// <summary>The answer to earning rubies by an advertisement.</summary>
public sealed class WatchAdsRubyResponse : DataResponse<BaseRewardData>;
