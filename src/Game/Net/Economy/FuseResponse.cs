namespace Gildrun.Net.Economy;

/// <summary>The answer to fusing equipment, alchemy stones or pets.</summary>
public sealed class FuseResponse : DataResponse<FuseData>;
