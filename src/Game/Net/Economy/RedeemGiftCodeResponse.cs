namespace Gildrun.Net.Economy;

/// <summary>The answer to redeeming a gift code.</summary>
public sealed class RedeemGiftCodeResponse : DataResponse<RedeemGiftCodeData>;
