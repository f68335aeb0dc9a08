namespace Gildrun.Net.Chat;

/// <summary>A reply of the clan chat that carries messages.</summary>
public sealed class ClanChatMessageResponse : DataResponse<List<ClanChatMessageData>>;
