using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

// What the people do in clans while nobody looks.
sealed partial class ClanHall
{
    const int QuickestAnswer = 15, SlowestAnswer = 110;

    /// <summary>Kept free for players, and how many of the people may wait for an answer.</summary>
    const int PlacesForPlayers = 3, MostWaiting = 5;

    const int FewestVisitors = 2, MostVisitors = 4;
    static readonly TimeSpan s_LongestAbsence = TimeSpan.FromDays(3);

    /// <summary>
    /// One of the people who leads a clan answers each request within two minutes. A clan that has opened to all since then answers at once.
    /// </summary>
    bool AnswerRequests(LiveClan clan, List<JoinRequest> requests)
    {
        bool isOpen = !clan.Row.AsksFirst;
        if (!isOpen && clan.Leader is not { Person: not null }) return false;

        bool hasNews = false;
        foreach (var request in requests)
        {
            var moment = isOpen ? now : MomentOfAnswer(request);
            if (moment > now) continue;

            hasNews = true;
            Answer(clan, request, clan.PlacesLeft > 0 && MayJoin(clan, request.Uid), moment);
        }
        return hasNews;
    }

    // What was asked by a clock that ran ahead has waited long enough.
    DateTime MomentOfAnswer(JoinRequest request)
    {
        int seconds = QuickestAnswer + new Lot(request.Uid).Of("answer", request.Id).Below(SlowestAnswer - QuickestAnswer);
        return request.Asked > now ? now : request.Asked.AddSeconds(seconds);
    }

    // The leader may ask for a higher level by now.
    bool MayJoin(LiveClan clan, string uid) => Book.MemberOf(uid) is null
        && Recognise(new MemberRow { Uid = uid }) is { } asker && asker.Level >= clan.Row.RequestLevel;

    /// <summary>People retire from the game, and then from their clan. Never does a player have to go.</summary>
    bool SeePeopleOff(LiveClan clan)
    {
        var retired = clan.Members.Where(member => member.Person is { IsRetired: true }).ToList();
        foreach (var fellow in retired) Leave(clan, fellow, fellow.Person!.Leaves);
        if (clan.Leader is not null) return retired.Count > 0;

        // A deputy, and rather a player.
        var heir = clan.Members.OrderByDescending(member => member.Role).ThenBy(member => member.Person is not null).FirstOrDefault();
        if (heir is null) Dissolve(clan);
        else SetRole(clan, heir, ClanRole.Leader, now);
        return true;
    }

    /// <summary>Some of those without a clan find this one, the first of them soon after it was founded.</summary>
    bool LetVisitorsIn(LiveClan clan)
    {
        // It has just ended, and must not be stored again.
        if (clan.Members.Count == 0) return false;

        var row = clan.Row;

        // A clock that ran ahead would keep them away until then.
        if (row.VisitedUntil > now || row.Founded > now)
        {
            row.VisitedUntil = now;
            if (row.Founded > now) row.Founded = now;
            Book.Save(row);
        }
        var from = row.VisitedUntil < now - s_LongestAbsence ? now - s_LongestAbsence : row.VisitedUntil;
        var visits = VisitsTo(row, from).Where(moment => moment > from && moment <= now).Order().ToList();
        if (visits.Count == 0) return false;

        row.VisitedUntil = now;
        Book.Save(row);
        foreach (var moment in visits)
        {
            int waiting = Book.RequestsTo(row.Id).Count;
            if (clan.PlacesLeft - PlacesForPlayers <= waiting || waiting >= MostWaiting) break;
            if (FindVisitor(row, moment) is not { } visitor) break;

            if (row.AsksFirst) Book.Add(new JoinRequest { ClanId = row.Id, Uid = visitor.Uid, Asked = moment });
            else Join(clan, visitor.Uid, moment);
        }
        return true;
    }

    IEnumerable<DateTime> VisitsTo(ClanRow clan, DateTime from)
    {
        var lot = LiveClan.LotOf(clan.Id).Of("visits");
        yield return clan.Founded.AddSeconds(lot.Between(QuickestAnswer, SlowestAnswer));

        for (int day = Math.Max(0, (int)(from - clan.Founded).TotalDays); clan.Founded.AddDays(day) <= now; day++)
        {
            int count = FewestVisitors + lot.Of("count", day).Below(MostVisitors - FewestVisitors + 1);
            for (int visit = 0; visit < count; visit++) yield return clan.Founded.AddDays(day + lot.Of("day", day).At(visit).Share);
        }
    }

    Person? FindVisitor(ClanRow clan, DateTime moment)
    {
        var taken = Book.TakenPeople();
        var choice = Clans.Loners(now).Where(person => person.Temper.IsAwake(moment) && person.Level >= clan.RequestLevel);
        return choice.Where(person => !taken.Contains(person.Uid))
            .MinBy(person => person.Lot.Of("finds a clan", moment.Ticks / TimeSpan.TicksPerSecond).Share);
    }
}
