namespace Gildrun.Net.Account;

/// <summary>The answer to the question whether a name is free.</summary>
public sealed class V2_CheckNameResponse : DataResponse<CheckNameData>;
