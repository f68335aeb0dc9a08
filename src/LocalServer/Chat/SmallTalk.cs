using System.Text.Json;
using Gildrun.LocalServer.Groups;
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>What the people of a clan say, give and take. It follows from the clan and the time, and is stored once it is due.</summary>
sealed class SmallTalk(Store store, LiveClan clan)
{
    static readonly TimeSpan s_Slot = TimeSpan.FromMinutes(20);
    static readonly TimeSpan s_LongestHistory = TimeSpan.FromDays(2), s_GiftsLie = TimeSpan.FromHours(12);

    /// <summary>A newcomer is greeted by so many at most, each within these seconds.</summary>
    const int MostGreetings = 3, QuickestGreeting = 15, SlowestGreeting = 150;

    const double QuickestReply = 6, SlowestReply = 40;
    const int HighestGift = 2;

    /// <summary>Even the quietest says something now and then.</summary>
    const double LeastLots = 0.2;

    static readonly Lazy<Exchange[]> s_Exchanges = new(() =>
        JsonReading.Content("chat").Deserialize<Exchange[]>(JsonSerializerOptions.Web)!);

    /// <summary>Some lines that answer one another; a row of content/server/chat.json.</summary>
    /// <param name="When">The occasion: "greeting", "newcomer", "thanks", a phase of the expedition, or "" for any time.</param>
    /// <param name="Lines">Who speaks (A, B or C) and the key of what he says.</param>
    sealed record Exchange(string When, string[] Lines)
    {
        public int Speakers => Lines.Select(line => line[0]).Distinct().Count();
    }

    readonly record struct Utterance(DateTime Moment, Fellow Speaker, string Term);

    /// <summary>Stores what was due since the last time.</summary>
    public void CatchUp(DateTime now)
    {
        var row = clan.Row;
        var earliest = now - s_LongestHistory < row.Founded ? row.Founded : now - s_LongestHistory;

        // If they talked while the clock ran ahead, they go on from the last word that has been said by now.
        var last = row.TalkedUntil > now ? store.Chat.LastBefore(row.Id, now)?.Sent ?? row.Founded : row.TalkedUntil;
        var from = last < earliest ? earliest : last;
        if (from >= now) return;

        var lines = Between(from, now).Select(LineOf).Concat(GiftsBetween(from, now)).Concat(ThanksForOldGifts(now));
        if (lines.OrderBy(line => line.Sent).ToList() is [_, ..] due) store.Chat.Add(due);
        if (row.TalkedUntil > now) return;

        row.TalkedUntil = now;
        store.Clans.Save(row);
    }

    /// <summary>When the next of them has something to say; the end of the rest when nobody has.</summary>
    public DateTime NextAfter(DateTime now, TimeSpan rest) =>
        Between(now, now + rest).Select(said => said.Moment).DefaultIfEmpty(now + rest).Min();

    IEnumerable<Utterance> Between(DateTime from, DateTime to)
    {
        var said = Greetings(from);
        for (long slot = from.Ticks / s_Slot.Ticks; slot <= to.Ticks / s_Slot.Ticks; slot++) said = said.Concat(TalkIn(slot));
        return said.Where(line => line.Moment > from && line.Moment <= to);
    }

    IEnumerable<Utterance> Greetings(DateTime from)
    {
        var greetings = LinesFor("greeting");
        foreach (var newcomer in clan.Members.Where(member => member.Row.Joined > from.AddSeconds(-SlowestGreeting)))
        {
            var joined = newcomer.Row.Joined;
            var lot = new Lot(newcomer.Uid).Of("greeted", clan.Id);
            if (newcomer.Person is not null) yield return new Utterance(joined.AddSeconds(5), newcomer, LinesFor("newcomer")[0]);

            int first = lot.Of("words").Below(greetings.Count), most = 1 + lot.Below(MostGreetings);
            var hosts = AwakeAt(joined, lot).Where(host => host != newcomer).Take(most).ToList();
            for (int host = 0; host < hosts.Count; host++)
            {
                double after = lot.Of("after").At(host).Between(QuickestGreeting, SlowestGreeting);
                yield return new Utterance(joined.AddSeconds(after), hosts[host], greetings[(first + host) % greetings.Count]);
            }
        }
    }

    /// <summary>In each stretch of time there is one exchange at most.</summary>
    IEnumerable<Utterance> TalkIn(long slot)
    {
        var lot = LiveClan.LotOf(clan.Id).Of("talk", slot);
        var start = new DateTime(slot * s_Slot.Ticks, DateTimeKind.Utc).AddSeconds(lot.Between(0, s_Slot.TotalSeconds / 2));
        var awake = AwakeAt(start, lot);

        // The more talkative a clan is, the rarer it is silent.
        double mood = awake.Sum(fellow => fellow.Person!.Temper.Talk);
        if (lot.Of("mood").Share > mood / (mood + 2)) yield break;

        var exchange = PickFor(slot, Expedition.PhaseAt(start));
        if (exchange.Speakers > awake.Count) yield break;

        var moment = start;
        for (int number = 0; number < exchange.Lines.Length; number++)
        {
            string line = exchange.Lines[number];
            yield return new Utterance(moment, awake[line[0] - 'A'], TermOf(line));
            moment = moment.AddSeconds(lot.Of("pause").At(number).Between(QuickestReply, SlowestReply));
        }
    }

    /// <summary>In an order that changes each time when all have had their turn.</summary>
    Exchange PickFor(long slot, int phase)
    {
        var fitting = s_Exchanges.Value.Where(exchange => exchange.When is "" || exchange.When == $"{phase}").ToList();
        var (round, turn) = Math.DivRem(slot, fitting.Count);
        var order = LiveClan.LotOf(clan.Id).Of("order", round);
        int[] numbers = [.. Enumerable.Range(0, fitting.Count).OrderBy(number => order.At(number).Share)];
        return fitting[numbers[turn]];
    }

    /// <summary>Those of the people who could speak then, drawn one by one: who likes to talk has the more lots.</summary>
    List<Fellow> AwakeAt(DateTime moment, Lot lot) =>
    [
        .. clan.Members.Where(member => member.Person is { } person && member.Row.Joined <= moment && person.Temper.IsAwake(moment))
            .OrderByDescending(member => Math.Pow(lot.Of(member.Uid).Share, 1 / (LeastLots + member.Person!.Temper.Talk))),
    ];

    /// <summary>About once a day one of them has a modest piece to give away.</summary>
    IEnumerable<ChatLine> GiftsBetween(DateTime from, DateTime to)
    {
        for (var day = from.Date; day <= to; day = day.AddDays(1))
        {
            var lot = LiveClan.LotOf(clan.Id).Of("gift", day.Ticks / TimeSpan.TicksPerDay);
            var moment = day.AddDays(lot.Share);
            if (moment <= from || moment > to || AwakeAt(moment, lot) is not [var giver, ..]) continue;

            var line = ChatHub.LineOf(giver, clan.Id, LineKind.Gift, "", moment);
            line.ItemId = $"{giver.Uid} {day:yyyyMMdd}";
            line.Gift = new JsonObject
            {
                ["item_id"] = line.ItemId,
                ["player_uid"] = giver.Uid,
                ["name_code"] = lot.Of("piece").Pick(giver.Person!.Team.Gear).Name,
                ["rarity"] = lot.Of("rarity").Below(HighestGift + 1),
                ["level"] = 1,
            }.ToJsonString();
            yield return line;
            if (Take(line, to) is { } thanks) yield return thanks;
        }
    }

    IEnumerable<ChatLine> ThanksForOldGifts(DateTime now)
    {
        foreach (var gift in store.Chat.OpenGifts(clan.Id))
        {
            if (Take(gift, now) is not { } thanks) continue;

            store.Chat.Change(gift);
            yield return thanks;
        }
    }

    /// <summary>What nobody wanted for half a day finds a taker among them, who says thanks.</summary>
    ChatLine? Take(ChatLine gift, DateTime now)
    {
        var moment = gift.Sent + s_GiftsLie;
        var lot = new Lot(gift.ItemId).Of("taken");
        if (moment > now || AwakeAt(moment, lot).Find(fellow => fellow.Uid != gift.Uid) is not { } taker) return null;

        gift.TakenBy = taker.Uid;
        return LineOf(new Utterance(moment, taker, lot.Of("words").Pick(LinesFor("thanks"))));
    }

    ChatLine LineOf(Utterance said)
    {
        var line = ChatHub.LineOf(said.Speaker, clan.Id, LineKind.Text, Clans.InEnglish(said.Term), said.Moment);
        line.Term = said.Term;
        return line;
    }

    static List<string> LinesFor(string occasion) =>
        [.. s_Exchanges.Value.Where(exchange => exchange.When == occasion).Select(exchange => TermOf(exchange.Lines[0]))];

    static string TermOf(string line) => line[2..];
}
