using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Finding friends, asking them and parting. Who may do what is decided here, by the sender's token alone.</summary>
static class FriendPaths
{
    const int LargestPage = 50;

    public static Route[] Routes { get; } =
    [
        Read("list", List),
        Read("list-request", ListRequests),
        Read("search", call => Page(call, FriendSearch.Find(call))),
        Read("detail", Detail),
        Write("add-friend", Ask),
        Write("unfriend", Part),
        Write("accept-request", call => Answer(call, isYes: true)),
        Write("ignore-request", call => Answer(call, isYes: false)),
        Write("give-gift", FriendGifts.Give),
        Write("claim-gift", FriendGifts.Claim),
        Read("list-gift", FriendGifts.ListReceived),
        Read("list-gift-sending", FriendGifts.ListSent),
    ];

    public static int MostFriends { get; } = GameTables.Value("cf_max_friend", 20);

    public static Exception Refused(Refusal why) => new RefusedException((int)why);

    /// <summary>Why the two cannot become friends, or null.</summary>
    public static Refusal? Obstacle(FriendBook book, string one, string other)
    {
        if (book.CountFriends(one) >= MostFriends) return Refusal.FriendsFull;
        return book.CountFriends(other) >= MostFriends ? Refusal.TheirFriendsFull : null;
    }

    /// <summary>
    /// What the sender is told of his friendship with somebody, or of a request that is under way. Null where he may ask, so for whoever plays no
    /// more there is a record without either.
    /// </summary>
    public static JsonObject? Between(Call call, string uid)
    {
        string own = call.Account.Uid;
        if (call.Store.Friends.Between(own, uid) is { } row && Someone.Find(call, uid) is { } other) return other.ToFriend(own, row);
        return WhoPlays(call, uid) is null ? new() { ["friend_uid"] = uid, ["status"] = "0" } : null;
    }

    static Route Read(string name, Func<Call, Reply> handle) => Route.Get($"/friend/{name}", WithNews(handle)).Decided(hasOwnCodes: false);

    static Route Write(string name, Func<Call, Reply> handle) =>
        Route.Post($"/friend/{name}", WithNews(handle), Access.Hashed).Decided(hasOwnCodes: false);

    static Func<Call, Reply> WithNews(Func<Call, Reply> handle) => call =>
    {
        FriendDoings.CatchUp(call);
        return handle(call);
    };

    static Reply List(Call call)
    {
        var friends = call.Store.Friends.Of(call.Account.Uid).Where(row => row.AreFriends);
        return Reply.Ok(Describe(call, friends).ToJsonArray());
    }

    static Reply ListRequests(Call call)
    {
        var waiting = call.Store.Friends.Of(call.Account.Uid).Where(row => !row.AreFriends && row.Asked == call.Account.Uid);
        return Page(call, [.. Describe(call, waiting)]);
    }

    static IEnumerable<JsonNode> Describe(Call call, IEnumerable<FriendRow> rows) => rows
        .Select(row => Someone.Find(call, row.OtherThan(call.Account.Uid))?.ToFriend(call.Account.Uid, row)).OfType<JsonNode>();

    static Reply Page(Call call, List<JsonNode> friends) =>
        Paging.Answer(call, "friends", friends, Math.Clamp(Paging.NumberIn(call, "pageSize"), 1, LargestPage), friend => friend);

    static Reply Detail(Call call)
    {
        string uid = call.Request.Query("friend_uid");
        return Reply.Ok(ClanPaths.ProfileOf(call, uid) ?? throw Refused(Refusal.UnknownPlayer));
    }

    /// <summary>Two who ask each other are friends.</summary>
    static Reply Ask(Call call)
    {
        var (book, own, uid) = (call.Store.Friends, call.Account.Uid, call.Body.Text("friend_uid"));
        if (uid == own) throw Refused(Refusal.Oneself);
        if (WhoPlays(call, uid) is not { } other) throw Refused(Refusal.UnknownPlayer);

        var row = book.Between(own, uid);
        if (row is { AreFriends: true }) throw Refused(Refusal.FriendsAlready);
        if (row?.Asker == own) throw Refused(Refusal.AskedAlready);
        if (Obstacle(book, own, uid) is { } obstacle) throw Refused(obstacle);

        if (row is null) row = book.Ask(own, uid, call.Now);
        else book.Befriend(row, call.Now);
        return Reply.Ok(other.ToFriend(own, row));
    }

    /// <summary>One of the town who has left is still found, for the lists of his friends.</summary>
    static Someone? WhoPlays(Call call, string uid) => Town.Find(uid, call.Now) is { IsRetired: true } ? null : Someone.Find(call, uid);

    static Reply Part(Call call)
    {
        var row = call.Store.Friends.Between(call.Account.Uid, call.Request.Query("friend_uid"));
        if (row is not { AreFriends: true }) throw Refused(Refusal.NoFriends);

        call.Store.Friends.Remove(row);
        return Reply.Ok();
    }

    /// <summary>Only the one who was asked answers. Of several requests, those count that can be answered so.</summary>
    static Reply Answer(Call call, bool isYes)
    {
        if (call.Body["friends"] is not JsonArray { Count: > 0 and <= LargestPage } named) throw new BadRequestException("No requests");

        var obstacles = named.Select(request => AnswerOne(call, request, isYes)).ToList();
        return obstacles.Contains(null) ? Reply.Ok() : throw Refused(obstacles[0]!.Value);
    }

    static Refusal? AnswerOne(Call call, JsonNode? request, bool isYes)
    {
        var (book, own) = (call.Store.Friends, call.Account.Uid);
        var row = book.Between(own, request.Text("friend_uid"));
        if (row is null or { AreFriends: true } || row.Asked != own || row.Id != request.Number("id")) return Refusal.NoRequest;

        if (!isYes) book.Remove(row);
        else if (Obstacle(book, own, row.Asker) is { } obstacle) return obstacle;
        else book.Befriend(row, call.Now);
        return null;
    }
}
