using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>What ties a player to others: his friends, and his place in a clan.</summary>
static class Bonds
{
    /// <summary>For a player who goes on in another's stead: he gets all that he has not himself, and the rest ends.</summary>
    public static void HandOn(Call call, Account from, Account to)
    {
        // One can be in one clan only, and whoever leads one has mostly paid for it.
        var clans = call.Store.Clans;
        if (clans.MemberOf(from.Uid) is { Role: ClanRole.Leader } && clans.MemberOf(to.Uid) is { Role: not ClanRole.Leader }) LeaveClan(call, to);

        call.Store.Friends.HandOn(from.Uid, to.Uid);
        clans.HandOn(from.Uid, to.Uid);
        End(call, from);
    }

    /// <summary>For a player who is no more: else he would fill a place among the friends of others, and might lead their clan for ever.</summary>
    public static void End(Call call, Account gone)
    {
        call.Store.Friends.Of(gone.Uid).ForEach(call.Store.Friends.Remove);
        call.Store.Clans.RemoveRequestsBy(gone.Uid);
        LeaveClan(call, gone);
    }

    static void LeaveClan(Call call, Account member)
    {
        var hall = new ClanHall(call.Store, call.Now);
        if (hall.OwnOf(member.Uid) is { } clan) hall.Leave(clan, clan.Find(member.Uid)!, call.Now);
    }
}
