namespace Gildrun.Net.Economy;

/// <summary>The answer to buying gold for rubies or an advertisement.</summary>
public sealed class BuyGoldPopupResponse : DataResponse<BaseRewardData>;
