namespace Gildrun.Net.Account;

/// <summary>The answer to a login with the stored token.</summary>
public sealed class LoginResponse : DataResponse<DeviceLoginData>;
