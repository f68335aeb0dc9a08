using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>
/// Hands over the gifts that the player has reached for, as soon as the server says who has got them: in its answer, or else in the next
/// history. His own gifts it offers again when they were lost on a broken line. It stands in the clan's home, which holds the line open.
/// </summary>
public sealed class ClanGifts : Component
{
    /// <summary>Asked for on this connection. What was asked for on an earlier one may be asked for again.</summary>
    static readonly HashSet<int> s_Due = [];

    /// <summary>Offered on an earlier connection, which may have broken before the server heard of them.</summary>
    static readonly List<OfferedClanGift> s_Doubtful = [];

    /// <summary>Whether the server's answer is due.</summary>
    public static bool IsAsked(int messageID) => s_Due.Contains(messageID);

    /// <summary>
    /// The piece that is given away, a merge material like any other; null for one that this game does not know. Another player's game has
    /// described it, and none is better than the tables allow.
    /// </summary>
    public static EquipmentModel? PieceOf(string nameCode, int rarity, int level) => rarity is < 0 or >= Rarities.Count
        ? null
        : DBHelper.GetPlayerEquipmentFromDB(
            new DBPlayerEquipmentItem { e_name_code = nameCode, rarity = rarity, level = AllowedLevel(rarity, level) }, getPerkStat: true);

    /// <summary>Asks the server for a gift. While the answer is due, asking again does nothing.</summary>
    public static void Ask(int messageID, string nameCode, int rarity, int level)
    {
        if (IsAsked(messageID) || PieceOf(nameCode, rarity, level) is null) return;

        var gift = new AskedClanGift { message_id = messageID, name_code = nameCode, rarity = rarity, level = AllowedLevel(rarity, level) };
        bool isNew = OfflineLogic.AskForClanGift(gift).success == 1;
        if (ClanChatSocketManager.getInstance().EmitSocket("gift_received", new { messageId = messageID })) s_Due.Add(messageID);
        else if (isNew) OfflineLogic.SettleClanGift(messageID, isWon: false);
    }

    /// <summary>Offers a piece of gear to the clan, and answers whether it went out.</summary>
    public static bool Offer(OfferedClanGift gift)
    {
        var gifts = new
        {
            player_uid = DBHelper.GetPlayerId(),
            gift.name_code,
            gift.rarity,
            gift.level,
            gift.item_id,
            is_received_gift = 0,
        };
        return ClanChatSocketManager.getInstance().EmitSocket("chat_to_clan_room", new { gift.clan_id, content = new { type = "gift", gifts } });
    }

    protected override void OnCreate()
    {
        var chat = ClanChatSocketManager.getInstance();
        chat.OnConnectSuccess += BeginConnection;
        chat.OnChatToClanRoom += ForgetOffered;
        chat.OnReceiveChatGift += Settle;
        chat.OnGetChatClanRoom += Settle;
        chat.OnGetChatClanRoom += AllowAskingAgain;
        chat.OnGetChatClanRoom += OfferAgain;
    }

    protected override void OnDestroy()
    {
        var chat = ClanChatSocketManager.getInstance();
        chat.OnConnectSuccess -= BeginConnection;
        chat.OnChatToClanRoom -= ForgetOffered;
        chat.OnReceiveChatGift -= Settle;
        chat.OnGetChatClanRoom -= Settle;
        chat.OnGetChatClanRoom -= AllowAskingAgain;
        chat.OnGetChatClanRoom -= OfferAgain;
    }

    [OnReset]
    static void Reset()
    {
        s_Due.Clear();
        s_Doubtful.Clear();
    }

    static int AllowedLevel(int rarity, int level) => Math.Clamp(level, 1, EquipmentUtils.GetEquipmentMaxLevel(rarity));

    static List<OfferedClanGift> Offered => DBHelper.State.clan_data?.offered_gifts ?? [];

    static void BeginConnection()
    {
        s_Due.Clear();
        s_Doubtful.Clear();
        s_Doubtful.AddRange(Offered);
    }

    static void ForgetOffered(ClanChatMessageResponse reply)
    {
        var known = (reply.data ?? []).Select(message => message.content?.gifts?.item_id).Append(reply.item_id).ToHashSet();
        Forget(Offered.FindAll(gift => known.Contains(gift.item_id)));
    }

    // A server that knows the ids of writes takes a piece once. Any other may have it already.
    static void OfferAgain(ClanChatMessageResponse reply)
    {
        if (reply.data is null) return;

        ForgetOffered(reply);
        var lost = s_Doubtful.FindAll(Offered.Contains);
        s_Doubtful.Clear();
        if (LateWrite.IsCountedOnce) lost.ForEach(gift => Offer(gift));
        else Forget(lost);
    }

    static void Forget(List<OfferedClanGift> gifts)
    {
        if (gifts.Count > 0) OfflineLogic.ForgetClanOffers(gifts);
    }

    static bool IsNoted(int messageID) => DBHelper.State.clan_data?.asked_gifts.Exists(gift => gift.message_id == messageID) == true;

    // What still lies there was never given out: the question got lost.
    static void AllowAskingAgain(ClanChatMessageResponse reply)
    {
        foreach (var message in reply.data ?? []) s_Due.Remove(message.Number);
    }

    static void Settle(ClanChatMessageResponse reply)
    {
        foreach (var message in reply.data ?? [])
        {
            if (message.content is { is_received_gift: > 0 } content && IsNoted(message.Number)) Settle(message.Number, content.received_by);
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
