using Gildrun.LocalServer.Groups;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>
/// The chat of all clans, without any transport. Who somebody is and where he belongs is looked up at each event, so whoever joins or
/// goes needs no new connection.
/// </summary>
sealed class ChatHub
{
    static readonly string[] s_Events = ["chat_to_clan_room", "get_chat_clan_room", "get_list_gift", "gift_received"];

    const string NewLine = "chat_to_clan_room_result", NewRole = "admin_set_role", GiftTaken = "gift_received_result",
        History = "get_chat_clan_room_result";
    const int LongestLine = 200, LongestName = 60, HighestGrade = 1000;

    /// <summary>Under it stand the last pieces that a player has offered, for his game may offer one again.</summary>
    const string Offered = "offered_gifts";
    const int OffersKept = 100;

    /// <summary>How long the people of a clan are left alone when none of them has anything to say.</summary>
    static readonly TimeSpan s_Rest = TimeSpan.FromSeconds(60);

    readonly List<ChatClient> m_Clients = [];

    /// <summary>For each clan with somebody connected: when to look after its people again.</summary>
    readonly Dictionary<int, DateTime> m_NextLook = [];

    long m_Spread;

    public bool IsEmpty => m_Clients.Count == 0;

    public void Add(ChatClient client, Store store)
    {
        client.Heard = store.Chat.LastChange;
        client.Clan = ClanOf(client, store);
        m_Clients.Add(client);
    }

    public void Remove(ChatClient client)
    {
        m_Clients.Remove(client);
        if (IsEmpty) m_NextLook.Clear();
    }

    public void Hear(Store store, ChatClient client, string name, JsonNode? argument, DateTime now)
    {
        if (!s_Events.Contains(name)) return;
        if (!store.Accounts.IsWelcome(client.Device))
        {
            Refuse(client, $"{name}_result");
            return;
        }

        var clan = new ClanHall(store, now).OwnOf(client.Uid);
        bool isTooFast = client.IsTooFast(now);
        switch (name)
        {
            case "chat_to_clan_room" when Content(argument).Text("type") == "gift":
                Offer(store, client, isTooFast ? null : clan, argument, now);
                break;
            case var _ when isTooFast || clan is null:
                Refuse(client, $"{name}_result");
                break;
            case "chat_to_clan_room":
                Say(store, client, clan, argument, now);
                break;
            case "get_chat_clan_room":
                LookAfter(store, clan.Id, now);
                client.Heard = store.Chat.LastChange;
                client.Send(History, ChatAnswers.Envelope(store.Chat.Newest(clan.Id)));
                break;
            case "get_list_gift":
                LookAfter(store, clan.Id, now);
                var gifts = store.Chat.OpenGifts(clan.Id).Where(gift => gift.Uid != client.Uid);
                client.Send("get_list_gift_result", ChatAnswers.Envelope(gifts.Select(ChatAnswers.DescribeGift).ToJsonArray()));
                break;
            case "gift_received":
                Take(store, client, clan, (int)argument.Within("messageId", 0, int.MaxValue), now);
                break;
        }
    }

    /// <summary>Tells everybody what has happened in his clan since he last heard, whoever brought it about.</summary>
    public void Spread(Store store)
    {
        if (IsEmpty || store.Chat.LastChange is var last && last == m_Spread) return;

        m_Spread = last;
        m_NextLook.Clear();
        foreach (var client in m_Clients)
        {
            int clan = ClanOf(client, store);
            var news = clan > 0 ? store.Chat.After(clan, client.Heard) : [];

            // The last that somebody hears of a clan is that he was removed from it.
            if (client.Clan > 0 && client.Clan != clan) news.InsertRange(0, store.Chat.After(client.Clan, client.Heard).Where(IsRemovalOf(client)));
            foreach (var line in news) client.Send(EventOf(line, client), ChatAnswers.Envelope([line]));
            (client.Heard, client.Clan) = (last, clan);
        }
    }

    /// <summary>To be called once a second while somebody is connected.</summary>
    public void LookAfterPeople(Store store, DateTime now)
    {
        m_Clients.ForEach(client => client.Release(now));
        SendAway(store);
        foreach (int clan in m_Clients.Select(client => store.Clans.MemberOf(client.Uid)?.ClanId).OfType<int>().Distinct())
        {
            if (m_NextLook.GetValueOrDefault(clan) <= now) m_NextLook[clan] = LookAfter(store, clan, now);
        }
    }

    /// <summary>Who plays on another device now hears a refusal here, which has his game ask why, and then no more.</summary>
    void SendAway(Store store)
    {
        foreach (var client in m_Clients.FindAll(client => !store.Accounts.IsWelcome(client.Device)))
        {
            Refuse(client, History);
            Remove(client);
        }
    }

    static void Refuse(ChatClient client, string answer) => client.Send(answer, ChatAnswers.Envelope(null, (int)ClanCode.NoMember));

    static int ClanOf(ChatClient client, Store store) => store.Clans.MemberOf(client.Uid)?.ClanId ?? 0;

    static Func<ChatLine, bool> IsRemovalOf(ChatClient client) =>
        line => line is { Kind: LineKind.Notice, Message: ClanHall.Removal } && line.Uid == client.Uid;

    static JsonNode? Content(JsonNode? argument) => argument is JsonObject message ? message["content"] as JsonObject : null;

    static string EventOf(ChatLine line, ChatClient client) =>
        line.Born <= client.Heard ? GiftTaken : line.Kind == LineKind.RoleNotice ? NewRole : NewLine;

    /// <summary>Lets the people of a clan say what was due, and tells when the next of them speaks.</summary>
    static DateTime LookAfter(Store store, int id, DateTime now)
    {
        if (new ClanHall(store, now).Find(id) is not { } clan) return now + s_Rest;

        var talk = new SmallTalk(store, clan);
        talk.CatchUp(now);
        return talk.NextAfter(now, s_Rest);
    }

    static void Say(Store store, ChatClient client, LiveClan clan, JsonNode? argument, DateTime now)
    {
        string text = Content(argument).Text("message").Trim();
        bool isSound = text.Length is > 0 and <= LongestLine && !text.Any(char.IsControl) && argument.Number("clan_id") == clan.Id;
        if (isSound) store.Chat.Add(LineOf(clan.Find(client.Uid)!, clan.Id, LineKind.Text, text, now));
        else Refuse(client, NewLine);
    }

    /// <summary>The giver's game has let go of the piece already: what cannot be offered comes back to him by letter.</summary>
    static void Offer(Store store, ChatClient client, LiveClan? clan, JsonNode? argument, DateTime now)
    {
        var sent = Content(argument)?["gifts"];
        var gift = new JsonObject
        {
            ["item_id"] = sent.Words("item_id", LongestName),
            ["player_uid"] = client.Uid,
            ["name_code"] = sent.Words("name_code", LongestName),
            ["rarity"] = (int)sent.Within("rarity", 0, HighestGrade),
            ["level"] = (int)sent.Within("level", 0, HighestGrade),
        };
        string item = gift.Text("item_id");
        var records = store.ShelfOf(client.Uid);
        if (records.Get(Offered, item) is not null)
        {
            client.Send(NewLine, ChatAnswers.AboutGift(item));
            return;
        }
        records.Put(Offered, item, "{}");
        records.KeepNewest(Offered, OffersKept);

        // The giver's game will say so too, but another device may ask for his progress before.
        records.Remove(SyncWrites.Items, item);

        if (clan?.Find(client.Uid) is { } giver && argument.Number("clan_id") == clan.Id)
        {
            var line = LineOf(giver, clan.Id, LineKind.Gift, "", now);
            (line.Gift, line.ItemId) = (gift.ToJsonString(), item);
            store.Chat.Add(line);
            return;
        }
        Mailbox.Return(records, gift, now);
        client.Send(NewLine, ChatAnswers.AboutGift(item, (int)ClanCode.NoMember));
    }

    /// <summary>The first to ask gets it, and never the giver. Whoever comes too late is told who has it.</summary>
    static void Take(Store store, ChatClient client, LiveClan clan, int id, DateTime now)
    {
        var line = store.Chat.Find(id);
        if (line is null || line.ClanId != clan.Id || line.Kind != LineKind.Gift || line.Uid == client.Uid)
        {
            Refuse(client, GiftTaken);
        }
        else if (line.IsOpenGift)
        {
            line.TakenBy = client.Uid;
            store.Chat.Change(line);
        }
        else client.Send(GiftTaken, ChatAnswers.Envelope([line]));
    }

    public static ChatLine LineOf(Fellow speaker, int clan, LineKind kind, string message, DateTime moment) => new()
    {
        ClanId = clan,
        Uid = speaker.Uid,
        Name = speaker.Name,
        Avatar = speaker.Avatar,
        Kind = kind,
        Message = message,
        Sent = moment,
    };
}
