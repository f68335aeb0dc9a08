using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>
/// Hands over the gifts that the player has reached for, as soon as the server says who has got them: in its answer, or else in the next
/// history. It stands in the clan's home, which holds the line to the server open.
/// </summary>
public sealed class ClanGifts : Component
{
    /// <summary>Asked for on this connection. What was asked for on an earlier one may be asked for again.</summary>
    static readonly HashSet<int> s_Due = [];

    /// <summary>Whether the server's answer is due.</summary>
    public static bool IsAsked(int messageID) => s_Due.Contains(messageID);

    /// <summary>Asks the server for a gift. While the answer is due, asking again does nothing.</summary>
    public static void Ask(int messageID, string nameCode, int rarity, int level)
    {
        if (IsAsked(messageID)) return;

        var gift = new AskedClanGift { message_id = messageID, name_code = nameCode, rarity = rarity, level = level };
        bool isNew = OfflineLogic.AskForClanGift(gift).success == 1;
        if (ClanChatSocketManager.getInstance().EmitSocket("gift_received", new { messageId = messageID })) s_Due.Add(messageID);
        else if (isNew) OfflineLogic.SettleClanGift(messageID, isWon: false);
    }

    protected override void OnCreate()
    {
        var chat = ClanChatSocketManager.getInstance();
        chat.OnConnectSuccess += s_Due.Clear;
        chat.OnReceiveChatGift += Settle;
        chat.OnGetChatClanRoom += Settle;
    }

    protected override void OnDestroy()
    {
        var chat = ClanChatSocketManager.getInstance();
        chat.OnConnectSuccess -= s_Due.Clear;
        chat.OnReceiveChatGift -= Settle;
        chat.OnGetChatClanRoom -= Settle;
    }

    [OnReset]
    static void Reset() => s_Due.Clear();

    static bool IsNoted(int messageID) => DBHelper.State.clan_data?.asked_gifts.Exists(gift => gift.message_id == messageID) == true;

    static void Settle(ClanChatMessageResponse reply)
    {
        foreach (var message in reply.data ?? [])
        {
            if (message.content is { is_received_gift: > 0 } content && int.TryParse(message.id, out int id) && IsNoted(id)) Settle(id, content.received_by);
        }
    }

    // A server that does not say who took it means the one who asked.
    static void Settle(int messageID, string takenBy)
    {
        s_Due.Remove(messageID);
        bool isWon = takenBy == "" || takenBy == DBHelper.GetPlayerId();
        var answer = OfflineLogic.SettleClanGift(messageID, isWon);
        if (isWon) Claiming.Show(answer).Forget("Showing a gift from the clan");
        else Toast.Show(Texts.Of("Clan/gift_gone"));
    }
}
