namespace Gildrun.Net.Economy;

/// <summary>The refund for levels taken back.</summary>
public sealed class LevelDownData : BaseRewardData;
