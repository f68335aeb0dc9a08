/*
 * These handlers let a clan's leader remove members, answer those who want to join, and hand out
 * roles. The ones that change something get the clan from Led, which refuses a sender who does not
 * lead it, then pick the member or request named in the body and leave storing and notices mostly
 * to ClanHall. ClanHall changes the same LiveClan in place, so answers can be built from it
 * without loading it again. Waiting and Settle check no rights themselves and rely on their
 * callers for that.
 */
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

// What a leader does with his members, and with those who want to join.
static partial class ClanPaths
{
    static Reply Remove(Call call)
    {
        var clan = Named(Led(call), call.Body.Number("clan_id"));
        var member = Another(call, clan);
        Hall(call).Leave(clan, member, call.Now, isRemoved: true);
        var answer = ClanAnswers.WithMembers(clan, canFight: true);
        // Counted after Leave has taken the member off the list: a clan that was full with 30
        // answers 1 here.
        answer["slot_remain"] = clan.PlacesLeft;
        return Reply.Ok(answer);
    }

    static Reply Waiting(Call call, LiveClan clan)
    {
        var people = new List<JsonNode>();
        foreach (var request in call.Store.Clans.RequestsTo(clan.Id))
        {
            // Made only so that Fellow.Of can describe somebody who is no member yet. It is not
            // saved, and Joined takes the time of asking.
            var row = new MemberRow { Uid = request.Uid, ClanId = clan.Id, Joined = request.Asked };
            var asker = Town.Find(request.Uid, call.Now) is { } person
                ? Fellow.Of(person, row)
                : call.Store.Accounts.Find(request.Uid) is { } account ? Fellow.Of(account, row) : null;
            if (asker is null) continue;

            var shown = ClanAnswers.Describe(asker);
            shown["status"] = 0;
            shown["day_request"] = request.Asked;
            people.Add(shown);
        }
        return Reply.Ok(new JsonObject { ["listRequestJoin"] = people.ToJsonArray() });
    }

    static Reply AnswerOne(Call call)
    {
        var named = call.Body["data"];
        var clan = Named(Led(call), named.Number("clan_id"));
        if (!Settle(call, clan, named.Text("player_uid"))) throw Refused(ClanCode.HasNotAsked);

        return Waiting(call, clan);
    }

    /// <summary>As many as there is room for. Whoever has thought better of it meanwhile is passed over.</summary>
    static Reply AnswerSeveral(Call call)
    {
        var clan = Led(call);
        var named = call.Body["data"] as JsonArray ?? throw new BadRequestException("No list");
        bool isWelcome = call.Body.Within("type", 0, 1) > 0;
        // Without this, Take(0) below would settle nobody and the answer would look like a
        // success.
        if (isWelcome && named.Count > 0 && clan.PlacesLeft == 0) throw Refused(ClanCode.Full);

        // The limit is read once, before the loop: with 2 places left and 5 named, the first 2 are
        // tried. Declining needs no room, so it goes through the whole list.
        foreach (var asker in named.Take(isWelcome ? clan.PlacesLeft : named.Count))
        {
            Named(clan, asker.Number("clan_id"));
            Settle(call, clan, asker.Text("player_uid"));
        }
        return Waiting(call, clan);
    }

    /// <summary>
    /// False means that this player has no open request here; AnswerOne refuses then, AnswerSeveral
    /// goes on. Full and FoundAnother are thrown, and only for a welcome.
    /// </summary>
    static bool Settle(Call call, LiveClan clan, string uid)
    {
        if (call.Store.Clans.RequestsTo(clan.Id).Find(request => request.Uid == uid) is not { } request) return false;

        bool isWelcome = call.Body.Within("type", 0, 1) > 0;
        if (isWelcome && clan.PlacesLeft == 0) throw Refused(ClanCode.Full);
        if (isWelcome && call.Store.Clans.MemberOf(uid) is not null) throw Refused(ClanCode.FoundAnother);

        Hall(call).Answer(clan, request, isWelcome, call.Now);
        return true;
    }

    static Reply ListDeputies(Call call) =>
        Reply.Ok(new JsonObject { ["clanMembers"] = ClanAnswers.Describe(Own(call).Deputies) });

    static Reply Promote(Call call)
    {
        var clan = Led(call);
        var member = Another(call, clan);
        // Leaves early so that a deputy gets no second notice or mail, and is not refused when all
        // 3 posts are filled.
        if (member.Role == ClanRole.Deputy) return Answer(clan);
        if (clan.Deputies.Count() >= LiveClan.MostDeputies) throw Refused(ClanCode.EnoughDeputies);

        Hall(call).SetRole(clan, member, ClanRole.Deputy, call.Now);
        return Answer(clan);
    }

    static Reply Demote(Call call)
    {
        var clan = Led(call);
        Hall(call).SetRole(clan, ADeputy(call, clan), ClanRole.Member, call.Now);
        return Answer(clan);
    }

    static Reply HandOver(Call call)
    {
        var clan = Led(call);
        var heir = ADeputy(call, clan);
        // Must be read before the roles change: Members is sorted only when LiveClan is built and
        // Leader looks at its first entry, so afterwards this object has none. The deputies stay
        // as many as before, since the heir leaves the post that the old leader takes.
        var leader = clan.Leader!;
        leader.Row.Role = ClanRole.Deputy;
        call.Store.Clans.Save(leader.Row);
        Hall(call).SetRole(clan, heir, ClanRole.Leader, call.Now);
        return Reply.Ok(new JsonObject { ["clanAdmin"] = ClanAnswers.Describe(heir) });
    }

    /// <summary>The member whom the leader names, who is not himself.</summary>
    static Fellow Another(Call call, LiveClan clan) =>
        clan.Find(call.Body.Text("player_uid")) is { Role: not ClanRole.Leader } member ? member : throw Refused(ClanCode.NoMember);

    static Fellow ADeputy(Call call, LiveClan clan) =>
        clan.Find(call.Body.Text("player_uid")) is { Role: ClanRole.Deputy } deputy ? deputy : throw Refused(ClanCode.NoDeputy);
}
