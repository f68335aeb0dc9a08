using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>The stamina that friends send one another: one gift a day, which its receiver claims once.</summary>
static class FriendGifts
{
    const string Stamina = "stamina";
    const int DaysOpen = 3, MostAtOnce = 100;

    /// <summary>One gift, or one for each of several friends. Of several, those are given that can be.</summary>
    public static Reply Give(Call call)
    {
        JsonArray gifts = call.Body["friendGifts"] as JsonArray ?? [call.Body.DeepClone()];
        if (gifts.Count is 0 or > MostAtOnce || gifts.Any(gift => gift.Text("gift") != Stamina)) throw new BadRequestException("No gifts");

        List<GiftRow> given = [];
        Refusal? obstacle = null;
        foreach (string receiver in gifts.Select(gift => gift.Text("friend_uid")))
        {
            if (call.Store.Friends.Between(call.Account.Uid, receiver) is not { AreFriends: true }) obstacle ??= Refusal.NoFriends;
            else if (GiveOne(call, receiver) is { } gift) given.Add(gift);
            else obstacle ??= Refusal.GivenAlready;
        }
        return given.Count > 0 ? Reply.Ok(Describe(given[0])) : throw FriendPaths.Refused(obstacle!.Value);
    }

    /// <summary>All of the named gifts or none, for the game counts them.</summary>
    public static Reply Claim(Call call)
    {
        var ids = call.Body.Texts("ids");
        var open = Received(call).ToDictionary(gift => $"{gift.Id}");
        if (ids.Count == 0 || ids.Distinct().Count() < ids.Count || !ids.All(open.ContainsKey)) throw FriendPaths.Refused(Refusal.NoGift);

        ids.ForEach(id => call.Store.Friends.Claim(open[id]));
        return Reply.Ok();
    }

    public static Reply ListReceived(Call call) => Reply.Ok(Received(call).Select(Describe).ToJsonArray());

    public static Reply ListSent(Call call) =>
        Reply.Ok(call.Store.Friends.GiftsFrom(call.Account.Uid, Oldest(call)).Select(Describe).ToJsonArray());

    // The day is the sender's own, since his game counts the gifts by it too.
    static GiftRow? GiveOne(Call call, string receiver) =>
        call.Store.Friends.Give(call.Account.Uid, receiver, DateOnly.FromDateTime(call.LocalNow), call.Now);

    static List<GiftRow> Received(Call call) => call.Store.Friends.GiftsTo(call.Account.Uid, Oldest(call));

    static DateTime Oldest(Call call) => call.Now.AddDays(-DaysOpen);

    static JsonObject Describe(GiftRow gift) => new()
    {
        ["id"] = gift.Id,
        ["sender"] = gift.Sender,
        ["receiver"] = gift.Receiver,
        ["gift"] = Stamina,
        ["is_received"] = gift.IsClaimed ? 1 : 0,
    };
}
