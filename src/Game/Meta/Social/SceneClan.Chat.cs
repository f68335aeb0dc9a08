/*
 * Keeps the clan home's last chat lines in step with the server. Once the line connects, the
 * room's messages are requested and replace the list, and later lines are appended to it. A reply
 * without data leads to a quiet check of membership. A line that tells who is in has the clan's
 * detail read again and passed to Show.
 */
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

// The chat's last lines, which also tell who has come or gone.
public sealed partial class SceneClan
{
    [Child] ChatNoticeListAdapter chatNoticeAdapter = null!;

    // The newest line first, as the server sends them.
    List<ClanChatMessageData> listChatData = [];

    static ClanChatSocketManager Line => ClanChatSocketManager.getInstance();

    static void DoGetDataClanChat() => Line.EmitSocket("get_chat_clan_room");

    /// <summary>
    /// OnCreate calls this before OnStart opens the line, so the first connection is already heard
    /// and asks for the messages.
    /// </summary>
    void FollowChat()
    {
        Line.OnConnectSuccess += DoGetDataClanChat;
        Line.OnChatToClanRoom += OnChatToClanRoom;
        Line.OnReceiveRoleNotice += OnChatToClanRoom;
        Line.OnGetChatClanRoom += OnGetChatClanRoom;
    }

    /// <summary>
    /// Must mirror FollowChat handler by handler: the line is a shared instance, and a handler left
    /// on it would still be called for a scene that is gone.
    /// </summary>
    void LeaveChat()
    {
        Line.OnConnectSuccess -= DoGetDataClanChat;
        Line.OnChatToClanRoom -= OnChatToClanRoom;
        Line.OnReceiveRoleNotice -= OnChatToClanRoom;
        Line.OnGetChatClanRoom -= OnGetChatClanRoom;
        Line.Disconnect();
    }

    void OnGetChatClanRoom(ClanChatMessageResponse reply)
    {
        if (reply.data is not { } messages)
        {
            CheckMembership();
            return;
        }

        listChatData = [.. messages];
        chatNoticeAdapter.SetItems(ChatMessageItemModel.InOrder(messages));
        chatNoticeAdapter.ScrollToEnd();
    }

    void OnChatToClanRoom(ClanChatMessageResponse reply)
    {
        if (reply.data is null) CheckMembership();
        // A null reply gets this far too; the pattern lets the rest run only when at least one
        // line is new.
        if (ChatMessageItemModel.TakeNew(listChatData, reply.data, m_ClanID) is not [_, ..] lines) return;

        chatNoticeAdapter.AddItemsAt(chatNoticeAdapter.Data.Count, lines);
        chatNoticeAdapter.ScrollToEnd();
        if (lines.Exists(line => line.TellsWhoIsIn)) LookWhoIsIn().Forget("Looking who has come or gone");
    }

    void CheckMembership() => LookWhetherIn().Forget("Asking whether the player is still in his clan");

    // The chat refuses whoever is no member any more or plays on another device, but also whoever talks too fast.
    async Task LookWhetherIn()
    {
        var summary = await QuietCall.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo);
        if (!IsLive || AccountExit.TellOfOtherDevice()) return;
        // No answer at all keeps the player here. Only an answer with no data, or with
        // clan_max_member at 0, sends him out.
        if (summary is { data: not { clan_max_member: > 0 } }) Leave();
    }

    /// <summary>Unasked, so that nothing waits for it.</summary>
    async Task LookWhoIsIn()
    {
        int id = m_ClanID;
        if (await QuietCall.Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(id, answered)) is not { data: { } detail }) return;

        Show(detail);
        if (PopupPlayerClanInfo.IsOpen) PopupPlayerClanInfo.instance!.Show(detail).Forget("Showing who has come or gone");
    }
}
