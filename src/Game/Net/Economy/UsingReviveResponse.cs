namespace Gildrun.Net.Economy;

/// <summary>The answer to a revive in battle.</summary>
public sealed class UsingReviveResponse : DataResponse<UsingReviveData>;
