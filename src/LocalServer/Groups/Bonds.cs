using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>What ties a player to others: his friends, and his place in a clan.</summary>
static class Bonds
{
    /// <summary>For a player who goes on in another's stead: he gets all that he has not himself, and the rest ends.</summary>
    public static void HandOn(Call call, Account from, Account to)
    {
        call.Store.Friends.HandOn(from.Uid, to.Uid);
        call.Store.Clans.HandOn(from.Uid, to.Uid);
        End(call, from);
    }

    /// <summary>For a player who is no more: else he would fill a place among the friends of others, and might lead their clan for ever.</summary>
    public static void End(Call call, Account gone)
    {
        call.Store.Friends.Of(gone.Uid).ForEach(call.Store.Friends.Remove);
        call.Store.Clans.RemoveRequestsBy(gone.Uid);

        var hall = new ClanHall(call.Store, call.Now);
        if (hall.OwnOf(gone.Uid) is { } clan) hall.Leave(clan, clan.Find(gone.Uid)!, call.Now);
    }

    /// <summary>How many clans the device's game and another have between them. Of two, the game that goes leaves its own.</summary>
    public static int CountClans(Call call, Account other)
    {
        Account[] games = call.Session is null ? [other] : [call.Account, other];
        return games.Count(game => call.Store.Clans.MemberOf(game.Uid) is not null);
    }
}
