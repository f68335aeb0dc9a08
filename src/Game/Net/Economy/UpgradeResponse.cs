namespace Gildrun.Net.Economy;

/// <summary>The answer to upgrading one talent.</summary>
public sealed class UpgradeResponse : DataResponse<UpgradeData>;
