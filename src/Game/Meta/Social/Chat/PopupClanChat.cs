/*
 * Keeps the chat in two orders: listChatDataLocal has the newest line first, the adapter the
 * oldest first. Opening clears both the known lines and the unheard words, then asks for the
 * history, which arrives through the events joined in OnCreate. A history that contains the newest
 * known line adds only what is newer; any other replaces the list. Sent words wait in m_Unheard
 * until they come back from the server. The handlers stay joined while the popup is hidden, so
 * those that take replies first check IsShowing.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The clan's chat, and the way to its gifts.</summary>
public sealed class PopupClanChat : OneClanPopup<PopupClanChat>
{
    [Child] ChatMessageListAdapter chatMessageListAdapter = null!;
    [Child] TextField inputField = null!;
    [Child] SceneObject dropList = null!;
    [Child] SceneObject m_Empty = null!;
    [Child] Label m_Title = null!;

    // The newest line first, as the server sends them.
    List<ClanChatMessageData> listChatDataLocal = [];

    /// <summary>What the player has said, and the server not sent back yet.</summary>
    readonly List<string> m_Unheard = [];

    /// <summary>
    /// Set at each connection, and used up by the next history that continues the known lines: only
    /// then are unheard words given back.
    /// </summary>
    bool m_WasBroken;

    static ClanChatSocketManager Line => ClanChatSocketManager.getInstance();

    public void Show(int clanID, string clanName)
    {
        m_Title.Text = clanName;
        Show(clanID);
    }

    public override void Show(int clanID)
    {
        inputField.Text = "";
        base.Show(clanID);
    }

    public override void Show()
    {
        UIHeader.ForceHide();
        base.Show();
        // With no known line left, the coming history replaces the whole list instead of being
        // added to it.
        listChatDataLocal.Clear();
        m_Unheard.Clear();
        m_WasBroken = false;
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

    /// <summary>Closes the menu, if it is open, and else the chat.</summary>
    public void OnClickBack()
    {
        if (dropList.Active) dropList.Hide();
        else Hide();
    }

    public void OnClickSendMsg() => DoSendMsg().Forget("Sending a line");

    public void OnClickBtnItemDroplist() => dropList.SetActive(!dropList.Active);

    public void OnClickBtnShare()
    {
        dropList.Hide();
        Enter(() => PopupClanSendGift.getInstance().Show(m_ClanID));
    }

    public void OnClickBtnGetGift()
    {
        dropList.Hide();
        Enter(() => PopupClanReceiveGift.Open());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Line.OnConnectSuccess += OnConnectSuccess;
        Line.OnChatToClanRoom += OnChatToClanRoom;
        Line.OnReceiveRoleNotice += OnChatToClanRoom;
        Line.OnGetChatClanRoom += OnGetChatClanRoom;
        Line.OnReceiveChatGift += OnReceivedClanGift;
    }

    /// <summary>
    /// Takes off each handler that OnCreate added, or Line would go on calling a destroyed popup.
    /// </summary>
    protected override void OnDestroy()
    {
        Line.OnConnectSuccess -= OnConnectSuccess;
        Line.OnChatToClanRoom -= OnChatToClanRoom;
        Line.OnReceiveRoleNotice -= OnChatToClanRoom;
        Line.OnGetChatClanRoom -= OnGetChatClanRoom;
        Line.OnReceiveChatGift -= OnReceivedClanGift;
    }

    // The line appears when the server sends it back to everybody.
    async Task DoSendMsg()
    {
        string message = inputField.Text;
        // If the player is offline or the send fails, the text stays in the field and can be sent
        // again.
        if (message.Trim() != "" && await IsOnline()
            && Line.EmitSocket("chat_to_clan_room", new { clan_id = m_ClanID, content = new { type = "text", message } }))
        {
            m_Unheard.Add(message.Trim());
            inputField.Text = "";
        }
        // The popup may have been closed during the wait.
        if (IsShowing()) inputField.Edit();
    }

    void OnConnectSuccess() => m_WasBroken = true;

    /// <summary>What never reached the clan stands in the field again.</summary>
    void GiveWordsBack()
    {
        // Two lost lines come back as one, joined by a space, and never over a text that is being
        // typed. The list is emptied either way.
        if (m_Unheard.Count > 0 && inputField.Text == "") inputField.Text = string.Join(" ", m_Unheard);
        m_Unheard.Clear();
    }

    void OnGetChatClanRoom(ClanChatMessageResponse reply)
    {
        if (!IsShowing() || reply.data is not { } messages) return;

        // After a break only what was missed is added, so that whoever reads further up can go on.
        int missed = listChatDataLocal is [var newest, ..] ? messages.FindIndex(message => message.id == newest.id) : -1;
        // If the newest known line is 7 and the history is 9, 8, 7, 6, missed is 2: Take gives 9,
        // 8 and Reverse turns them into 8, 9, the order TakeNew needs. At 0 there is nothing to
        // add.
        if (missed >= 0)
        {
            // Add skips known lines, so gifts among them that were taken during the break are
            // marked here.
            TakeGifts(messages);
            Add(messages.Take(missed).Reverse());
            // Must follow Add, which strikes off the words that did arrive; what remains was lost.
            if (m_WasBroken) GiveWordsBack();
            m_WasBroken = false;
            return;
        }

        // A list of its own, because TakeNew inserts into it later.
        listChatDataLocal = [.. messages];
        chatMessageListAdapter.SetItems(ChatMessageItemModel.InOrder(messages));
        chatMessageListAdapter.ScrollToEnd();
        m_Empty.SetActive(messages.Count == 0);
    }

    void OnChatToClanRoom(ClanChatMessageResponse reply)
    {
        if (!IsShowing()) return;

        Add(reply.data);
        if (reply is { data: null, item_id: "" }) GiveWordsBack();
    }

    // The list stays at its end, or where the player reads; his own line he wants to see.
    void Add(IEnumerable<ClanChatMessageData>? messages)
    {
        // TakeNew leaves out known lines and those of other clans, so a line that arrives twice is
        // shown once. Null counts as no lines.
        var lines = ChatMessageItemModel.TakeNew(listChatDataLocal, messages, m_ClanID);
        if (lines.Count == 0) return;

        // Each line strikes off one entry, so the same words said twice wait for two lines.
        foreach (var line in lines.Where(line => line.IsMine)) m_Unheard.Remove(line.Text);
        chatMessageListAdapter.AddItemsAt(chatMessageListAdapter.Data.Count, lines);
        if (lines.Exists(line => line.IsMine)) chatMessageListAdapter.ScrollToEnd();
        m_Empty.Hide();
        SoundConfig.getInstance().PlaySoundChat();
    }

    void OnReceivedClanGift(ClanChatMessageResponse reply)
    {
        if (IsShowing()) TakeGifts(reply.data ?? []);
    }

    void TakeGifts(List<ClanChatMessageData> messages)
    {
        foreach (var message in messages.Where(message => message.content is { type: nameof(ClanChatType.gift) }))
        {
            int number = message.Number;
            // A gift whose line is not in the list is passed over.
            chatMessageListAdapter.Data.FirstOrDefault(line => line.messageID == number)?.gift_received = message.content!.is_received_gift > 0;
        }
        // Setting gift_received does not redraw a cell by itself.
        chatMessageListAdapter.List.Rebind();
    }
}
