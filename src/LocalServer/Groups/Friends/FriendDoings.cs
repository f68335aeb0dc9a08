using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>What the town does as a player's friends, worked out when he asks for any of it.</summary>
static class FriendDoings
{
    const int QuickestAnswer = 10, SlowestAnswer = 110;
    const double AcceptsShare = 0.85, AsksOnADay = 0.5;

    /// <summary>One of the people asks somebody about as far as he is, and not while others wait.</summary>
    const int Choice = 30, MostWaiting = 3;

    /// <summary>How likely a friend sends stamina on a day.</summary>
    const double Forgetful = 0.5, Faithful = 1;

    public static void CatchUp(Call call)
    {
        var now = call.Now;
        var (from, to) = Doings.Due(call.Store.Shared, $"friends {call.Account.Uid}", now);
        var rows = call.Store.Friends.Of(call.Account.Uid).Where(row => Town.IsResident(row.OtherThan(call.Account.Uid))).ToList();
        foreach (var row in rows.Where(row => !row.AreFriends && row.Asker == call.Account.Uid)) AnswerRequest(call, row);
        foreach (var row in rows.Where(row => row.AreFriends)) SendGifts(call, row, from, to);
        AskPlayer(call, from, to);
    }

    /// <summary>Most say yes within two minutes. After a no, one may ask again.</summary>
    static void AnswerRequest(Call call, FriendRow row)
    {
        var lot = new Lot(row.Asked).Of("answers a friend", row.Id);

        // What was asked by a clock that ran ahead has waited long enough.
        var moment = row.Since > call.Now ? call.Now : row.Since.AddSeconds(lot.Of("after").Between(QuickestAnswer, SlowestAnswer));
        if (moment > call.Now) return;

        bool isYes = lot.Of("yes").Share < AcceptsShare && FriendPaths.Obstacle(call.Store.Friends, row.Asker, row.Asked) is null;
        if (isYes) call.Store.Friends.Befriend(row, moment);
        else call.Store.Friends.Remove(row);
    }

    static void SendGifts(Call call, FriendRow row, DateTime from, DateTime to)
    {
        if (Town.Find(row.OtherThan(call.Account.Uid), to) is not { } friend) return;

        double chance = friend.Lot.Of("faithful").Between(Forgetful, Faithful);

        // Two who became friends by a clock that ran ahead have been friends all the time.
        if (row.Since > from && row.Since <= to) from = row.Since;
        foreach (var (day, moment, lot) in Days(friend.Lot.Of("sends stamina"), from, to))
        {
            if (lot.Of("remembers").Share < chance && moment < friend.Leaves)
                call.Store.Friends.Give(friend.Uid, call.Account.Uid, DateOnly.FromDateTime(day), moment);
        }
    }

    static void AskPlayer(Call call, DateTime from, DateTime to)
    {
        var (book, own) = (call.Store.Friends, call.Account);
        foreach (var (_, moment, lot) in Days(new Lot(own.Uid).Of("is asked by a friend"), from, to))
        {
            if (lot.Of("today").Share >= AsksOnADay || book.CountFriends(own.Uid) >= FriendPaths.MostFriends) continue;

            var rows = book.Of(own.Uid);
            if (rows.Count(row => !row.AreFriends && row.Asked == own.Uid) >= MostWaiting) return;

            var near = Town.At(to).OrderBy(person => Math.Abs(person.Level - own.Level)).Take(Choice)
                .Where(person => rows.TrueForAll(row => row.OtherThan(own.Uid) != person.Uid)).ToList();
            if (near.Count > 0) book.Ask(lot.Of("who").Pick(near).Uid, own.Uid, moment);
        }
    }

    /// <summary>One moment of each day between the two.</summary>
    static IEnumerable<(DateTime Day, DateTime Moment, Lot Lot)> Days(Lot lot, DateTime from, DateTime to)
    {
        for (var day = from.Date; day <= to; day = day.AddDays(1))
        {
            var today = lot.At(day.Ticks / TimeSpan.TicksPerDay);
            var moment = day + today.Of("when").Share * TimeSpan.FromDays(1);
            if (moment > from && moment <= to) yield return (day, moment, today);
        }
    }
}
