namespace Gildrun.Net.Economy;

/// <summary>What a gift code granted.</summary>
public sealed class RedeemGiftCodeData : BaseRewardData;
