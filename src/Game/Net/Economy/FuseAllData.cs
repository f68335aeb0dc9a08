namespace Gildrun.Net.Economy;

/// <summary>What came of fusing all that could be fused.</summary>
public sealed class FuseAllData : BaseRewardData;
