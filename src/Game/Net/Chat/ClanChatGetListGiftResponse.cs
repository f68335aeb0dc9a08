namespace Gildrun.Net.Chat;

/// <summary>A reply of the clan chat that lists the gifts received.</summary>
public sealed class ClanChatGetListGiftResponse : DataResponse<List<ClanChatMessageReceiveGiftData>>;
