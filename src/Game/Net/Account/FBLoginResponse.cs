namespace Gildrun.Net.Account;

/// <summary>The answer to a sign-in with a social identity.</summary>
public sealed class FBLoginResponse : DataResponse<FBLoginData>;
