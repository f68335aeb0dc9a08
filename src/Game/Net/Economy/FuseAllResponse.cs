namespace Gildrun.Net.Economy;

/// <summary>The answer to fusing all that can be fused.</summary>
public sealed class FuseAllResponse : DataResponse<FuseAllData>;
