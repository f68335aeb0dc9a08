namespace Gildrun.Net.Economy;

/// <summary>The answer to unlocking a hero.</summary>
public sealed class UnlockHeroResponse : DataResponse<UnlockHeroData>;
