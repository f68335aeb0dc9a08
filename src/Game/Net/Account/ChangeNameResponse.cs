namespace Gildrun.Net.Account;

/// <summary>The answer to a change of name.</summary>
public sealed class ChangeNameResponse : DataResponse<ChangeNameData>;
