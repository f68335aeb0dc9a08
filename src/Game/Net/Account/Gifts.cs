using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>A gift code and the bundle that it is worth.</summary>
public sealed class GetGiftCodeData
{
    public int id;
    public string giftcode = "";
    public string event_code = "";
    public int max_users;
    public OfferData? reward;
    public int status;
    public DateTime time_from;
    public DateTime time_to;
    public string gift_type = "";
    public int gift_code_type;
}

/// <summary>The server's answer to a gift code.</summary>
public sealed class V2_GetGiftCodeResponse : DataResponse<GetGiftCodeData>;

/// <summary>The player's mailbox as the server has it.</summary>
public sealed class V2_GetMailResponse : DataResponse<List<DBMail>>;

/// <summary>How many invited players have joined.</summary>
public sealed class RefListData
{
    public int number;
}

/// <summary>The answer to the question how the player's invitations did.</summary>
public sealed class V2_GetRefListResponse : DataResponse<RefListData>;
