using System.Text.Json;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>What ties a player to others: his friends, and his place in a clan.</summary>
static class Bonds
{
    /// <summary>Under it stands the place in a clan that a player has lost with his game, for the game may come back.</summary>
    const string FormerPlaces = "former_clan_place";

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

        var records = call.Store.ShelfOf(gone.Uid);
        records.Remove(FormerPlaces, "");
        var hall = new ClanHall(call.Store, call.Now);
        if (hall.OwnOf(gone.Uid) is not { } clan) return;

        var place = clan.Find(gone.Uid)!;
        hall.Leave(clan, place, call.Now);
        var former = new FormerPlace(place.Row, Ended: clan.Members.Count == 0 ? clan.Row : null);
        records.Put(FormerPlaces, "", JsonSerializer.Serialize(former));
    }

    /// <summary>For a player whose game comes back: he is in his own clan again, where that can be.</summary>
    public static void TakeBack(Call call, Account back)
    {
        var records = call.Store.ShelfOf(back.Uid);
        if (records.Get(FormerPlaces) is not { } former) return;

        records.Remove(FormerPlaces, "");
        new ClanHall(call.Store, call.Now).TakeBack(former.Deserialize<FormerPlace>()!);
    }

    public static bool HasClan(Call call, Account player) => call.Store.Clans.MemberOf(player.Uid) is not null;

    /// <summary>Whether the device's game has a clan of its own to go back to.</summary>
    public static bool KeepsClan(Call call) => call.Session is not null && call.Records.Get(FormerPlaces) is { } former
        && new ClanHall(call.Store, call.Now).HasRoomFor(former.Deserialize<FormerPlace>()!);

    /// <summary>How many clans the device's game and another have between them. Of two, the game that goes leaves its own.</summary>
    public static int CountClans(Call call, Account other)
    {
        Account[] games = call.Session is null ? [other] : [call.Account, other];
        return games.Count(game => HasClan(call, game) || call.Store.ShelfOf(game.Uid).Get(FormerPlaces) is not null);
    }
}
