using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Each player's mail. The letters of content/server/mail.json are delivered at the first look into the box from their level on.</summary>
static class Mailbox
{
    const string Letters = "mail";
    const string Deleted = "is_deleted";
    const int FirstReturned = 500_000_000, FirstNews = 800_000_000, WithGift = 1, WithWay = 3, DaysKept = 60;

    public static Route[] Routes { get; } =
    [
        Route.Post("/mail/get_mail", List),
        Route.Post("/mail/read", call => Mark(call, call.Body.Texts("email_ids"), "is_read")),
        Route.Post("/mail/claim_reward", call => Mark(call, [call.Body.Text("email_id")], "is_claimed")),
        Route.Post("/mail/delete", call => Mark(call, call.Body.Texts("email_ids"), Deleted)),
    ];

    /// <summary>Puts a letter into a player's box for its number of "days", unless one with its "id" came before.</summary>
    public static void Deliver(Shelf records, JsonObject letter, DateTime now)
    {
        if (records.Get(Letters, letter.Text("id")) is not null) return;

        letter["createdAt"] = now;
        letter["updatedAt"] = now;
        letter["expire_time"] = now.AddDays(letter.Number("days"));
        records.Put(Letters, letter.Text("id"), letter);
    }

    /// <summary>Delivers a letter with something to take out.</summary>
    /// <param name="title">The key of a text, as the words; those may be followed by a bar and a number.</param>
    public static void DeliverGift(Shelf records, long id, string title, string words, JsonNode? gift, DateTime now) =>
        DeliverFull(records, id, title, words, "gift", gift, now);

    /// <summary>The same for rewards as the game's tables spell them: what some are worth only the player's game can tell.</summary>
    public static void DeliverRewards(Shelf records, long id, string title, string words, JsonArray rewards, DateTime now) =>
        DeliverFull(records, id, title, words, "rewards", rewards, now);

    /// <summary>Sends a piece of gear back to the one who could not give it away.</summary>
    public static void Return(Shelf records, JsonObject piece, DateTime now)
    {
        var gear = new JsonObject
        {
            ["e_name_code"] = piece.Text("name_code"),
            ["rarity"] = piece.Number("rarity"),
            ["level"] = piece.Number("level"),
            ["amount"] = 1,
        };
        int id = FirstReturned + PublicView.NumberOf(piece.Text("item_id"));
        DeliverGift(records, id, "gift_back_title", "gift_back_msg", new JsonObject { ["equipments"] = new JsonArray(gear) }, now);
    }

    /// <summary>Delivers news from a clan, with the way to the clans, in place of the last: so no clan can fill a box.</summary>
    /// <param name="words">The key of a text.</param>
    public static void DeliverNews(Shelf records, string words, string clan, DateTime now)
    {
        records.Remove(Letters, $"{FirstNews + records.CountOf(Letters)}");
        Deliver(records, new JsonObject
        {
            ["id"] = FirstNews + records.Next(Letters),
            ["email_type"] = WithWay,
            ["title"] = $"clan_news_title|{clan}",
            ["content"] = $"{words}|{clan}",
            ["days"] = DaysKept,
            ["data"] = new JsonObject { ["action_type"] = "go_to", ["action"] = "Clan", ["action_name"] = "clan_action" },
        }, now);
    }

    static void DeliverFull(Shelf records, long id, string title, string words, string kind, JsonNode? content, DateTime now) =>
        Deliver(records, new JsonObject
        {
            ["id"] = id,
            ["email_type"] = WithGift,
            ["title"] = title,
            ["content"] = words,
            ["days"] = DaysKept,
            [kind] = content,
        }, now);

    /// <summary>Delivers all that the player is to find in his box by now.</summary>
    public static void DeliverDue(Call call)
    {
        var due = JsonReading.Content("mail").OfType<JsonObject>().Where(letter => letter.Number("from_level") <= call.Account.Level);
        foreach (var letter in due) Deliver(call.Records, letter, call.Now);
        ClanPaths.OwnOf(call);
        PurchaseGifts.DeliverDue(call.Records, call.Now);
        Endless.DeliverPrizes(call);
        Arena.DeliverPrizes(call);
        ExpeditionPaths.DeliverPrizes(call);
    }

    static Reply List(Call call)
    {
        DeliverDue(call);
        var kept = call.Records.All(Letters).Where(letter => letter.Number(Deleted) == 0 && (DateTime?)letter?["expire_time"] > call.Now);
        return Reply.Ok(kept.ToJsonArray());
    }

    static Reply Mark(Call call, List<string> ids, string flag)
    {
        foreach (string id in ids)
        {
            if (call.Records.Get(Letters, id) is not { } letter) continue;
            letter[flag] = 1;
            letter["updatedAt"] = call.Now;
            call.Records.Put(Letters, id, letter);
        }
        return Reply.Ok();
    }
}
