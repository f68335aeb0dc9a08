namespace Gildrun.Net.Economy;

/// <summary>The answer to buying stamina.</summary>
public sealed class BuyStaminaResponse : DataResponse<BuyStaminaData>;
