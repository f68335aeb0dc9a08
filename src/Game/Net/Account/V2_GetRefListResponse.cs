namespace Gildrun.Net.Account;

/// <summary>The answer to the question how the player's invitations did.</summary>
public sealed class V2_GetRefListResponse : DataResponse<RefListData>;
