namespace Gildrun.Net.Economy;

/// <summary>The answer to regaining stamina over time.</summary>
public sealed class GainStaminaResponse : DataResponse<GainStaminaData>;
