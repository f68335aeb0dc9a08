namespace Gildrun.Net.Economy;

/// <summary>The answer to lowering the rarity of an item or a pet.</summary>
public sealed class DowngradeResponse : DataResponse<DowngradeData>;
