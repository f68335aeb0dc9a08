using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>
/// All clans at a moment. The people who join, ask and answer do so when somebody looks: <see cref="Find"/> and <see cref="OwnOf"/>
/// first catch up with them.
/// </summary>
sealed partial class ClanHall(Store store, DateTime now)
{
    /// <summary>The notice of a member whom the leader has removed.</summary>
    public const string Removal = "clan_notice_kick";

    ClanBook Book => store.Clans;

    /// <summary>The clan with that number, or null.</summary>
    public LiveClan? Find(int id)
    {
        if (Load(id) is not { } clan) return null;

        bool hasNews = AnswerRequests(clan, Book.RequestsTo(id)) | (!clan.IsTowns && (SeePeopleOff(clan) | LetVisitorsIn(clan)));
        if (hasNews) clan = Load(id);
        if (clan is not null) NoteLevel(clan);
        return clan;
    }

    /// <summary>Somebody's clan, or null.</summary>
    public LiveClan? OwnOf(string uid)
    {
        // Whoever asked several clans belongs to the first that took him.
        foreach (var request in Book.RequestsBy(uid))
        {
            if (Book.MemberOf(uid) is null && Load(request.ClanId) is { } asked) AnswerRequests(asked, [request]);
        }
        if (Book.MemberOf(uid) is { } member) return Find(member.ClanId);

        // Players who joined one of the people's clans may have left no room for all of them.
        var clan = Town.Find(uid, now) is { IsRetired: false, Clan: > 0 and var number } ? Find(number) : null;
        return clan?.Find(uid) is null ? null : clan;
    }

    public LiveClan Found(Account leader, ClanRow clan)
    {
        clan.Id = Book.NewId();
        clan.Founded = now;
        clan.VisitedUntil = now;
        (clan.Members, clan.Level) = (1, 1);
        Book.Save(clan);
        Enter(clan.Id, leader.Uid, now, ClanRole.Leader);
        Tell(clan.Id, Fellow.Of(leader, new()), "clan_notice_create", now);
        return Find(clan.Id)!;
    }

    public void Answer(LiveClan clan, JoinRequest request, bool isWelcome, DateTime moment)
    {
        Book.Remove(request);
        if (isWelcome) Join(clan, request.Uid, moment);
        Write(request.Uid, isWelcome ? "clan_let_in" : "clan_declined", clan, moment);
    }

    /// <summary>Takes somebody in, who then asks nobody else any more.</summary>
    public void Join(LiveClan clan, string uid, DateTime moment) => Welcome(clan, Enter(clan.Id, uid, moment, ClanRole.Member), moment);

    /// <summary>Lets somebody go. What he gave to the clan stays with it, and with the last one it ends.</summary>
    public void Leave(LiveClan clan, Fellow fellow, DateTime moment, bool isRemoved = false)
    {
        if (fellow.Person is { } person)
        {
            clan.Row.Exp += fellow.Exp;
            clan.Row.Medals += fellow.Medals;

            // The last expedition may still be settled for somebody.
            foreach (var week in (DateTime[])[now, now.AddDays(-7)])
                new ExpeditionTable(store, Expedition.At(week), now).Bank(clan.Id, person, fellow.Row.Joined);
        }
        Book.Remove(fellow.Row);
        if (isRemoved) Write(fellow.Uid, "clan_removed", clan, moment);
        clan.Members.Remove(fellow);
        if (clan.Members.Count == 0)
        {
            Dissolve(clan);
            return;
        }
        Tell(clan.Id, fellow, isRemoved ? Removal : "clan_notice_leave", moment);
        NoteSize(clan);
    }

    public void SetRole(LiveClan clan, Fellow fellow, ClanRole role, DateTime moment)
    {
        string notice = role switch
        {
            ClanRole.Leader => "clan_notice_leader",
            ClanRole.Deputy => "clan_notice_sub_leader",
            _ => "clan_notice_member",
        };
        fellow.Row.Role = role;
        Book.Save(fellow.Row);
        Tell(clan.Id, fellow, notice, moment, LineKind.RoleNotice);
        if (role != ClanRole.Member) Write(fellow.Uid, role == ClanRole.Leader ? "clan_leader" : "clan_deputy", clan, moment);
    }

    /// <summary>What players gave and nobody took: it is theirs again when the clan ends.</summary>
    public IEnumerable<ChatLine> GiftsLeft(LiveClan clan) =>
        store.Chat.OpenGifts(clan.Id, most: int.MaxValue).Where(gift => store.Accounts.Find(gift.Uid) is not null);

    public void Dissolve(LiveClan clan)
    {
        foreach (var gift in GiftsLeft(clan))
            Mailbox.Return(store.ShelfOf(gift.Uid), JsonNode.Parse(gift.Gift)!.AsObject(), now);
        Book.Remove(clan.Id);
        store.Chat.Clear(clan.Id);
    }

    public void Give(LiveClan clan, Fellow fellow, long exp)
    {
        fellow.Row.Exp += exp;
        Book.Save(fellow.Row);
        clan.Row.Exp += exp;
        NoteSize(clan);
        NoteLevel(clan);
    }

    public void AddMedals(LiveClan clan, Fellow fellow, long medals)
    {
        fellow.Row.Medals += medals;
        Book.Save(fellow.Row);
        clan.Row.Medals += medals;
        Book.Save(clan.Row);
    }

    void Welcome(LiveClan clan, MemberRow place, DateTime moment)
    {
        if (Recognise(place) is not { } fellow) return;

        // What the people have said before he came would otherwise be stored after his notice, and push it out of the chat.
        if (clan.Row.TalkedUntil < moment) new SmallTalk(store, clan).CatchUp(moment);
        clan.Members.Add(fellow);
        Tell(clan.Id, fellow, "clan_notice_join", moment);
        NoteSize(clan);
    }

    LiveClan? Load(int id)
    {
        var row = Book.Find(id);
        var members = Book.MembersOf(id).Select(Recognise).OfType<Fellow>().ToList();
        if (!LiveClan.IsOfTown(id)) return row is null ? null : new LiveClan(row, members, now);

        var people = Clans.MembersOf(id, now).Take(LiveClan.MostMembers - members.Count);
        var places = people.Select((person, place) => Fellow.Of(person, PlaceOf(id, person, place)));
        return new LiveClan(RowOf(id, row), places.Concat(members), now);
    }

    Fellow? Recognise(MemberRow row) => Town.Find(row.Uid, now) is { } person
        ? Fellow.Of(person, row)
        : store.Accounts.Find(row.Uid) is { } account ? Fellow.Of(account, row) : null;

    static ClanRow RowOf(int number, ClanRow? stored)
    {
        var clan = Clans.All[number - 1];
        var row = stored ?? new ClanRow { Id = number, Founded = LiveClan.FoundedOn(number), Changed = LiveClan.FoundedOn(number) };
        row.Name = clan.Name;
        row.Desc = Clans.InEnglish(clan.Motto);
        row.Emblem = clan.Emblem;
        row.AsksFirst = clan.AsksFirst;
        row.RequestLevel = clan.Level;
        return row;
    }

    // The one who has been there longest leads, and up to three after him are his deputies.
    static MemberRow PlaceOf(int clan, Person person, int place)
    {
        int deputies = LiveClan.LotOf(clan).Of("deputies").Below(LiveClan.MostDeputies + 1);
        var role = place == 0 ? ClanRole.Leader : place <= deputies ? ClanRole.Deputy : ClanRole.Member;
        return new MemberRow { Uid = person.Uid, ClanId = clan, Role = role, Joined = person.Joined.AddDays(Clans.DaysBefore) };
    }

    MemberRow Enter(int clan, string uid, DateTime moment, ClanRole role)
    {
        var row = new MemberRow { ClanId = clan, Uid = uid, Role = role, Joined = moment };
        Book.RemoveRequestsBy(uid);
        Book.Save(row);
        return row;
    }

    void NoteSize(LiveClan clan)
    {
        clan.Row.Members = clan.Members.Count;
        clan.Row.Changed = now;
        Book.Save(clan.Row);
    }

    /// <summary>A clan that players changed tells of each level that it gains.</summary>
    void NoteLevel(LiveClan clan)
    {
        bool isStored = clan.Row.Members > 0;
        if (!isStored || clan.Row.Level == clan.Level) return;

        bool isHigher = clan.Row.Level > 0 && clan.Level > clan.Row.Level;
        if (isHigher && clan.Leader is { } leader) Tell(clan.Id, leader, "clan_notice_level_up", now);
        clan.Row.Level = clan.Level;
        Book.Save(clan.Row);
    }

    /// <summary>Tells a player by mail what has become of him, wherever he is.</summary>
    void Write(string uid, string words, LiveClan clan, DateTime moment)
    {
        if (store.Accounts.Find(uid) is not null) Mailbox.DeliverNews(store.ShelfOf(uid), words, clan.Row.Name, moment);
    }

    void Tell(int clan, Fellow about, string notice, DateTime moment, LineKind kind = LineKind.Notice) =>
        store.Chat.Add(ChatHub.LineOf(about, clan, kind, notice, moment));
}
