namespace Gildrun.Net.Economy;

/// <summary>What an advertisement granted.</summary>
public sealed class WatchAdRewardData : BaseRewardData;
