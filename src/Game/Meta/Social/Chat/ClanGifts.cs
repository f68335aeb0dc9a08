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
    static List<AskedClanGift> Asked => DBHelper.State.clan_data?.asked_gifts ?? [];

    public static bool IsAsked(int messageID) => Asked.Exists(gift => gift.message_id == messageID);

    /// <summary>Asks the server for a gift. While the answer is due, asking again does nothing.</summary>
    public static void Ask(int messageID, string nameCode, int rarity, int level)
    {
        var gift = new AskedClanGift { message_id = messageID, name_code = nameCode, rarity = rarity, level = level };
        if (OfflineLogic.AskForClanGift(gift).success == 0) return;
        if (!ClanChatSocketManager.getInstance().EmitSocket("gift_received", new { messageId = messageID })) OfflineLogic.SettleClanGift(messageID, isWon: false);
    }

    protected override void OnCreate()
    {
        var chat = ClanChatSocketManager.getInstance();
        chat.OnReceiveChatGift += Settle;
        chat.OnGetChatClanRoom += Settle;
    }

    protected override void OnDestroy()
    {
        var chat = ClanChatSocketManager.getInstance();
        chat.OnReceiveChatGift -= Settle;
        chat.OnGetChatClanRoom -= Settle;
    }

    void Settle(ClanChatMessageResponse reply)
    {
        foreach (var message in reply.data ?? [])
        {
            if (message.content is { is_received_gift: > 0 } content && int.TryParse(message.id, out int id) && IsAsked(id)) Settle(id, content.received_by);
        }
    }

    // A server that does not say who took it means the one who asked.
    static void Settle(int messageID, string takenBy)
    {
        bool isWon = takenBy == "" || takenBy == DBHelper.GetPlayerId();
        var answer = OfflineLogic.SettleClanGift(messageID, isWon);
        if (isWon) Claiming.Show(answer).Forget("Showing a gift from the clan");
        else Toast.Show(Texts.Of("Clan/gift_gone"));
    }
}
