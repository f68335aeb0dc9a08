namespace Gildrun.Net.Account;

/// <summary>The server's answer to a gift code.</summary>
public sealed class V2_GetGiftCodeResponse : DataResponse<GetGiftCodeData>;
