using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The clan's chat, and the way to its gifts.</summary>
public sealed class PopupClanChat : ClanPopup<PopupClanChat>
{
    [Child] ChatMessageListAdapter chatMessageListAdapter = null!;
    [Child] TextField inputField = null!;
    [Child] SceneObject dropList = null!;
    [Child] SceneObject m_Empty = null!;

    // The newest line first, as the server sends them.
    List<ClanChatMessageData> listChatDataLocal = [];
    int m_ClanID;

    static ClanChatSocketManager Line => ClanChatSocketManager.getInstance();

    public void Show(int clanID)
    {
        m_ClanID = clanID;
        inputField.Text = "";
        Show();
    }

    public override void Show()
    {
        UIHeader.ForceHide();
        base.Show();
        dropList.Hide();
        m_Empty.Hide();
        inputField.Edit();
        Line.EmitSocket("get_chat_clan_room");
    }

    public override void Hide()
    {
        base.Hide();
        UIHeader.instance?.Show();
    }

    public void OnClickSendMsg() => DoSendMsg().Forget("Sending a line");

    public void OnClickBtnItemDroplist() => dropList.SetActive(!dropList.Active);

    public void OnClickBtnShare() => Enter(() => PopupClanSendGift.getInstance().Show(m_ClanID));

    public void OnClickBtnGetGift() => Enter(() => PopupClanReceiveGift.Open());

    protected override void OnCreate()
    {
        base.OnCreate();
        Line.OnChatToClanRoom += OnChatToClanRoom;
        Line.OnReceiveRoleNotice += OnChatToClanRoom;
        Line.OnGetChatClanRoom += OnGetChatClanRoom;
        Line.OnReceiveChatGift += OnReceivedClanGift;
    }

    protected override void OnDestroy()
    {
        Line.OnChatToClanRoom -= OnChatToClanRoom;
        Line.OnReceiveRoleNotice -= OnChatToClanRoom;
        Line.OnGetChatClanRoom -= OnGetChatClanRoom;
        Line.OnReceiveChatGift -= OnReceivedClanGift;
    }

    void Enter(Action open)
    {
        dropList.Hide();
        EnterOnTime(open).Forget("Opening the clan's gifts");
    }

    async Task EnterOnTime(Action open)
    {
        if (await IsOnline() && IsShowing()) open();
    }

    // The line appears when the server sends it back to everybody.
    async Task DoSendMsg()
    {
        string message = inputField.Text;
        if (message.Trim() != "" && await IsOnline()
            && Line.EmitSocket("chat_to_clan_room", new { clan_id = m_ClanID, content = new { type = "text", message } })) inputField.Text = "";
        if (IsShowing()) inputField.Edit();
    }

    void OnGetChatClanRoom(ClanChatMessageResponse reply)
    {
        if (!IsShowing() || reply.data is not { } messages) return;

        listChatDataLocal = [.. messages];
        Rebuild();
        chatMessageListAdapter.ScrollToEnd();
    }

    void OnChatToClanRoom(ClanChatMessageResponse reply)
    {
        if (!IsShowing() || !ChatMessageListAdapter.Add(listChatDataLocal, reply, m_ClanID)) return;

        Rebuild();
        SoundConfig.getInstance().PlaySoundChat();
    }

    void OnReceivedClanGift(ClanChatMessageResponse reply)
    {
        if (!IsShowing()) return;

        foreach (var message in reply.data ?? [])
        {
            var line = listChatDataLocal.Find(known => known.id == message.id);
            if (line?.content is { } content && message.content is { } now) content.is_received_gift = now.is_received_gift;
        }
        Rebuild();
    }

    void Rebuild()
    {
        chatMessageListAdapter.SetItems(ChatMessageItemModel.InOrder(listChatDataLocal));
        m_Empty.SetActive(listChatDataLocal.Count == 0);
    }
}
