namespace Gildrun.Net.Economy;

/// <summary>The answer to upgrading several talents at once.</summary>
public sealed class UpgradeMultipleResponse : DataResponse<UpgradeMultipleData>;
