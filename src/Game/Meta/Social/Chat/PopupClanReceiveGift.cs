/*
 * Lists the gear on offer to the clan and lets the player ask for one piece. Load and LookAgain
 * only emit "get_list_gift"; the list comes back through OnGetListGift, which passes it to Choose.
 * Choose sets m_Selected and redraws grid, button and hint from it, so selection changes go
 * through there. The socket events are bound from OnCreate to OnDestroy, not just while the popup
 * shows, hence the IsShowing checks.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>Takes the gear that others have offered to the clan, one piece at a time.</summary>
public sealed class PopupClanReceiveGift : ClanPopup<PopupClanReceiveGift>
{
    [Child] RecyclingList m_Grid = null!;
    [Child] SceneObject btnGift = null!;
    [Child] SceneObject m_Nothing = null!;
    [Child] SceneObject m_Hint = null!;

    List<ClanChatMessageReceiveGiftData> listGiftData = [];
    ClanChatMessageReceiveGiftData? m_Selected;

    static ClanChatSocketManager Line => ClanChatSocketManager.getInstance();

    public override void Show()
    {
        base.Show();
        m_Nothing.Hide();
        Load();
    }

    public void OnClickReceive() => DoReceive().Forget("Taking a gift of the clan");

    protected override void OnCreate()
    {
        base.OnCreate();
        Line.OnGetListGift += OnGetListGift;
        Line.OnReceiveChatGift += LookAgain;
        Line.OnChatToClanRoom += LookAgain;
        Line.OnGetChatClanRoom += LookAgain;
    }

    protected override void OnDestroy()
    {
        Line.OnGetListGift -= OnGetListGift;
        Line.OnReceiveChatGift -= LookAgain;
        Line.OnChatToClanRoom -= LookAgain;
        Line.OnGetChatClanRoom -= LookAgain;
    }

    static EquipmentModel? PieceOf(ClanChatMessageReceiveGiftData gift) => ClanGifts.PieceOf(gift.name_code, gift.rarity, gift.level);

    void Load()
    {
        // Until the reply arrives, the grid shows the list left from the last time, with nothing
        // selected.
        Choose(null);
        Line.EmitSocket("get_list_gift");
    }

    void OnGetListGift(ClanChatGetListGiftResponse reply)
    {
        if (!IsShowing() || reply.data is not { } gifts) return;

        // An offer that yields no piece of gear is dropped here, so it neither gets a cell nor
        // counts against the "nothing" notice.
        listGiftData = gifts.FindAll(gift => PieceOf(gift) is not null);
        m_Nothing.SetActive(listGiftData.Count == 0);
        // The selection is found again by message_id in the new list; if that gift has gone, Find
        // gives null and the selection is cleared.
        Choose(listGiftData.Find(gift => gift.message_id == m_Selected?.message_id));
    }

    // Somebody offers more, or has been quicker, be it while the line was broken.
    void LookAgain(ClanChatMessageResponse reply)
    {
        bool isAboutGifts = reply.data?.Exists(message => message.content is { type: nameof(ClanChatType.gift) }) == true;
        if (isAboutGifts && IsShowing()) Line.EmitSocket("get_list_gift");
    }

    void Choose(ClanChatMessageReceiveGiftData? gift)
    {
        m_Selected = gift;
        m_Grid.SetItems<ItemSelectWrapper, ClanChatMessageReceiveGiftData>(listGiftData, Bind);
        btnGift.SetActive(gift is not null);
        m_Hint.SetActive(gift is null && listGiftData.Count > 0);
    }

    void Bind(ItemSelectWrapper cell, ClanChatMessageReceiveGiftData gift)
    {
        if (PieceOf(gift) is { } gear) cell.SetItem(gear);
        cell.SetStatus(m_Selected is null ? ItemFuseStatus.Default : m_Selected == gift ? ItemFuseStatus.OnCheck : ItemFuseStatus.OnLock);
        cell.ActionClick = _ => Choose(m_Selected == gift ? null : gift);
    }

    async Task DoReceive()
    {
        // The gift is held in a local before the wait, so a click during IsOnline cannot change
        // which one is asked for.
        if (m_Selected is not { } gift || !await IsOnline()) return;

        ClanGifts.Ask(gift.message_id, gift.name_code, gift.rarity, gift.level);
        if (IsShowing()) Choose(null);
    }
}
