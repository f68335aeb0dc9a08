namespace Gildrun.Net.Economy;

/// <summary>The refund for a rarity taken back.</summary>
public sealed class DowngradeData : BaseRewardData;
