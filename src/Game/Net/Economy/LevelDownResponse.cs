namespace Gildrun.Net.Economy;

/// <summary>The answer to taking back the levels of an item or a pet.</summary>
public sealed class LevelDownResponse : DataResponse<LevelDownData>;
