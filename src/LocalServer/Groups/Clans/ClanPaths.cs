/*
 * Maps the clan requests to handlers, which find the sender's clan, check what he may do, act
 * through ClanHall and answer in JSON. Own, Led and Named check membership, leadership and the
 * clan id that the request names, and throw a refusal with a ClanCode when the check fails. OwnOf
 * is more than a lookup: ClanHall first catches up with joins and answers that are due, so even a
 * reading route can store changes. Coins are apart from all this and lie in the player's own
 * records.
 */
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>Finding, founding, joining and running a clan. Who may do what is decided here, by the sender's token alone.</summary>
static partial class ClanPaths
{
    /// <summary>
    /// HighestLevel caps the level that a clan may require of those who join, not the level of the
    /// clan itself.
    /// </summary>
    const int ShortestName = 3, LongestName = 20, LongestDesc = 120, HighestLevel = 200, PageSize = 10;
    const string Coins = "clan_coins";

    /// <summary>
    /// The emblems of the people's clans, each once. A founder has to choose one of these.
    /// </summary>
    static readonly string[] s_Emblems = [.. Clans.All.Select(clan => clan.Emblem).Distinct()];

    /// <summary>
    /// Two entries are lambdas because their methods have another shape: Waiting takes a clan that
    /// Led has already checked, and Purse returns bare JSON, which ChangeCoins uses too.
    /// </summary>
    public static Route[] Routes { get; } =
    [
        Read("check-clan-info", ShowOwn),
        Read("search", Search),
        Read("get-detail-clan", Detail),
        Read("get-detail-member-info", ShowMember),
        Write("admin-create-clan", Found),
        Write("admin-update-clan", Update),
        Write("update-clan-member-info", Contribute),
        Write("request-join-clan", Join),
        Write("auto-join", JoinAny),
        Write("leave-clan", Leave),
        Write("admin-remove-clan", Dissolve),
        Write("admin-kick-member", Remove),
        Read("admin-get-list-request-join", call => Waiting(call, Led(call))),
        Write("admin-update-request-join-clan", AnswerOne),
        Write("admin-update-mutiple-request-join-clan", AnswerSeveral),
        Read("admin-get-list-sub-leader", ListDeputies),
        Write("admin-set-role-sub-leader", Promote),
        Write("admin-delete-sub-leader", Demote),
        Write("admin-transfer-role", HandOver),
        Read("player-clan-token", call => Reply.Ok(Purse(call))),
        Write("update-player-clan-token", ChangeCoins),
    ];

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write it behind "?? throw"
    /// and in conditional expressions.
    /// </summary>
    public static Exception Refused(ClanCode code) => new RefusedException((int)code);

    /// <summary>The sender's clan, which he must have.</summary>
    public static LiveClan Own(Call call) => OwnOf(call) ?? throw Refused(ClanCode.NoMember);

    /// <summary>The sender's clan, if it is the one that he names.</summary>
    public static LiveClan Own(Call call, long named) => Named(Own(call), named);

    public static Route Read(string name, Func<Call, Reply> handle) => Route.Get($"/clan/{name}", handle).Decided(hasOwnCodes: true);

    public static Route Write(string name, Func<Call, Reply> handle) =>
        Route.Post($"/clan/{name}", handle, Access.Hashed).Decided(hasOwnCodes: true);

    /// <summary>
    /// A hall keeps nothing but the store and the moment, so a handler may make a new one at each
    /// step without losing anything.
    /// </summary>
    static ClanHall Hall(Call call) => new(call.Store, call.Now);

    /// <summary>The sender's clan, or null.</summary>
    public static LiveClan? OwnOf(Call call) => Hall(call).OwnOf(call.Account.Uid);

    /// <summary>The sender's clan, which he must lead.</summary>
    static LiveClan Led(Call call) =>
        Own(call) is { } clan && clan.Leader?.Uid == call.Account.Uid ? clan : throw Refused(ClanCode.NotLeader);

    /// <summary>
    /// Compared as long, so a number too large for an int simply fails to match instead of being
    /// cut down to some other clan's id.
    /// </summary>
    static LiveClan Named(LiveClan own, long named) => own.Id == named ? own : throw Refused(ClanCode.NoMember);

    /// <summary>
    /// Having no clan is an ordinary answer here, Ok with null, and not a refusal.
    /// </summary>
    static Reply ShowOwn(Call call) =>
        Reply.Ok(OwnOf(call) is { } clan ? ClanAnswers.Describe(clan, ExpeditionPaths.MayFight(call, clan)) : null);

    /// <summary>
    /// With no text only clans of the wanted kind are listed; with a text both kinds are, the
    /// wanted ones first. Any request_type other than "1" means the open clans.
    /// </summary>
    static Reply Search(Call call)
    {
        string text = call.Request.Query("clan_name").Trim();
        // Cut rather than refused; Rename lets no player's clan have a longer name than this.
        if (text.Length > LongestName) text = text[..LongestName];
        var found = Hall(call).Search(text, askFirst: call.Request.Query("request_type") == "1", call.Account.Level);
        return Paging.Answer(call, "clan", found, PageSize, ClanAnswers.Describe);
    }

    /// <summary>The leader also hears who keeps him from ending it, and whether gifts would go back then.</summary>
    static Reply Detail(Call call)
    {
        var hall = Hall(call);
        var clan = hall.Find(Paging.NumberIn(call, "clanId")) ?? throw Refused(ClanCode.NoSuchClan);
        var answer = ClanAnswers.WithMembers(clan, ExpeditionPaths.MayFight(call, clan));
        answer["has_asked"] = HasAsked(call, clan.Id);
        if (clan.Leader?.Uid == call.Account.Uid)
        {
            // The same members make Dissolve refuse, so an empty list tells the leader that nobody
            // holds him back.
            answer["kept_by"] = clan.OtherPlayers.Select(player => (JsonNode)player.Name).ToJsonArray();
            answer["has_gifts"] = hall.GiftsLeft(clan).Any();
        }
        return Reply.Ok(answer);
    }

    /// <summary>Anybody's profile, with his clan and what is between him and the sender. Null for an id that nobody has.</summary>
    public static JsonObject? ProfileOf(Call call, string uid)
    {
        if (Profiles.Of(call.Store, uid, call.Now) is not { } profile) return null;

        // Asked for the profile's uid and not the sender's, so it is that player's requests and
        // clan that are caught up with.
        profile["clan"] = Hall(call).OwnOf(uid) is { } clan ? ClanAnswers.Describe(clan) : null;
        profile["friend"] = FriendPaths.Between(call, uid);
        return profile;
    }

    static Reply ShowMember(Call call)
    {
        string uid = call.Request.Query("playerUid");
        return Reply.Ok(ProfileOf(call, uid) ?? throw Refused(ClanCode.NoMember));
    }

    static Reply Found(Call call)
    {
        if (OwnOf(call) is not null) throw Refused(ClanCode.HasClan);

        string emblem = call.Body.Text("clan_avatar_namecode");
        if (!s_Emblems.Contains(emblem)) throw new BadRequestException("No such emblem");

        // The row gets its id only in ClanHall.Found, after the name and settings have passed, so
        // a refused founding stores no clan.
        var clan = new ClanRow { Fee = (int)call.Body.Within("create_fee", 0, int.MaxValue), Emblem = emblem };
        Rename(call, clan);
        ReadSettings(call.Body, clan);
        return Answer(Hall(call).Found(call.Account, clan));
    }

    static Reply Update(Call call)
    {
        // Comes before Led, so a tester needs only to be a member to switch fights. For anybody
        // else the key is ignored and the request goes on as a leader's update.
        if (call.Body.ContainsKey("can_play_challenge") && Testers.Include(call)) return SwitchFights(call);

        var clan = Led(call);
        if (call.Body.ContainsKey("clan_name")) Rename(call, clan.Row);
        // The clan_desc key stands for all three settings: without it, request_type and
        // request_level are not read either. Saving comes last, so a refused name or setting
        // leaves the stored clan as it was.
        if (call.Body.ContainsKey("clan_desc")) ReadSettings(call.Body, clan.Row);
        clan.Row.Changed = call.Now;
        call.Store.Clans.Save(clan.Row);
        return Answer(clan);
    }

    static Reply SwitchFights(Call call)
    {
        var clan = OwnOf(call) ?? throw Refused(ClanCode.NoSuchClan);
        clan.Row.MayFight = call.Body.Within("can_play_challenge", 0, 1) > 0;
        call.Store.Clans.Save(clan.Row);
        return Answer(clan);
    }

    /// <summary>
    /// Changes the row without saving it, which is left to the caller. Name and Key are set
    /// together because the key is derived from the name. Both bounds are included: after trimming,
    /// 3 to 20 characters pass.
    /// </summary>
    static void Rename(Call call, ClanRow clan)
    {
        string name = call.Body.Text("clan_name").Trim();
        if (name.Length is < ShortestName or > LongestName || name.Any(char.IsControl)) throw Refused(ClanCode.NoName);
        if (call.Store.Clans.IsNameTaken(name, clan.Id)) throw Refused(ClanCode.NameTaken);

        (clan.Name, clan.Key) = (name, ClanBook.KeyOf(name));
    }

    static void ReadSettings(JsonObject body, ClanRow clan)
    {
        // A blank description is stored as "" without going through Words, so a leader can clear
        // it.
        clan.Desc = body.Text("clan_desc").Trim() is { Length: > 0 } ? body.Words("clan_desc", LongestDesc).Trim() : "";
        clan.AsksFirst = body.Within("request_type", 0, 1) > 0;
        clan.RequestLevel = (int)body.Within("request_level", 0, HighestLevel);
    }

    static Reply Contribute(Call call)
    {
        var clan = Own(call, call.Body.Number("clan_id"));
        int least = GameTables.Value("clan_contribute_min_buy", 100), most = GameTables.Value("buy_clan_exp_limit", 10_000);
        // Own found the clan through the sender's membership, so Find meets him in it. Give books
        // the sum on his row and on the clan's, because LiveClan.Exp adds no player's share from
        // the member rows: 500 given raises both by 500.
        Hall(call).Give(clan, clan.Find(call.Account.Uid)!, (long)call.Body.Within("clan_member_exp", least, most));
        return Answer(clan);
    }

    /// <summary>An open clan takes a player at once; any other is asked.</summary>
    static Reply Join(Call call)
    {
        if (OwnOf(call) is not null) throw Refused(ClanCode.HasClan);

        var hall = Hall(call);
        int wanted = (int)call.Body.Within("clan_id", 1, int.MaxValue);
        var clan = hall.Find(wanted) ?? throw Refused(ClanCode.NoSuchClan);
        // The order of the checks decides which refusal is heard when several apply: who has
        // already asked a clan that is now full hears HasAsked, not Full.
        if (HasAsked(call, wanted)) throw Refused(ClanCode.HasAsked);
        if (clan.PlacesLeft == 0) throw Refused(ClanCode.Full);
        if (call.Account.Level < clan.Row.RequestLevel) throw Refused(ClanCode.LevelTooLow);

        if (clan.Row.AsksFirst)
        {
            // Only noted here. It is settled when ClanHall next catches up with the clan or the
            // player, or when the leader answers. A player may have requests open with several
            // clans; entering one removes them all.
            call.Store.Clans.Add(new JoinRequest { ClanId = wanted, Uid = call.Account.Uid, Asked = call.Now });
            return Reply.Ok(new JsonObject { ["clan"] = ClanAnswers.Describe(clan) });
        }
        hall.Join(clan, call.Account.Uid, call.Now);
        return Answer(clan);
    }

    static bool HasAsked(Call call, int clan) => call.Store.Clans.RequestsBy(call.Account.Uid).Exists(request => request.ClanId == clan);

    static Reply JoinAny(Call call)
    {
        if (OwnOf(call) is not null) throw Refused(ClanCode.HasClan);

        var hall = Hall(call);
        var fitting = hall.Search("", askFirst: false, call.Account.Level).Where(clan => clan.Takes(call.Account.Level));
        // Search counts a founded clan's members from its stored row, which may be behind, so each
        // candidate is loaded and its places counted again. The query is lazy: it stops at the
        // first clan with room and leaves the rest unloaded.
        var clan = fitting.Select(found => hall.Find(found.Row.Id)).FirstOrDefault(found => found is { PlacesLeft: > 0 })
            ?? throw Refused(ClanCode.NoneFits);
        hall.Join(clan, call.Account.Uid, call.Now);
        return Answer(clan);
    }

    static Reply Leave(Call call)
    {
        var clan = Own(call, Paging.NumberIn(call, "clanId"));
        // A leader first has to hand over, or else end the clan with Dissolve.
        if (clan.Leader?.Uid == call.Account.Uid) throw Refused(ClanCode.LeaderStays);

        Hall(call).Leave(clan, clan.Find(call.Account.Uid)!, call.Now);
        return Reply.Ok(new JsonObject { ["clan"] = ClanAnswers.Describe(clan) });
    }

    static Reply Dissolve(Call call)
    {
        var clan = Led(call);
        // Made-up people do not count here, so a leader with only them beside him may end the
        // clan.
        if (clan.OtherPlayers.Any()) throw Refused(ClanCode.HasMembers);

        Hall(call).Dissolve(clan);
        // The LiveClan is still in memory after its rows are gone, so it can be described one last
        // time.
        return Reply.Ok(new JsonObject { ["clan"] = ClanAnswers.Describe(clan) });
    }

    static JsonObject Purse(Call call) => new()
    {
        ["id"] = 1,
        ["player_uid"] = call.Account.Uid,
        ["clan_token"] = CoinsOf(call),
        ["slot_buy_season"] = new JsonObject(),
    };

    /// <summary>Coins belong to their player, whatever becomes of his clan.</summary>
    static Reply ChangeCoins(Call call)
    {
        const int LargestChange = 1_000_000;
        if (call.Body.Text("type") != "clan_token") throw new BadRequestException("No such coins");

        // The change may be negative, to spend: 300 coins and a change of -500 make -200, which is
        // refused before anything is stored.
        long coins = CoinsOf(call) + (long)call.Body.Within("clan_token", -LargestChange, LargestChange);
        if (coins < 0) throw Refused(ClanCode.NotEnoughCoins);

        // The sum is a long, so it cannot wrap before it is capped: 2,147,000,000 and 1,000,000
        // more are stored as 2,147,483,647.
        call.Records.Put(Coins, "", new JsonObject { ["amount"] = Math.Min(coins, int.MaxValue) });
        return Reply.Ok(Purse(call));
    }

    static long CoinsOf(Call call) => call.Records.Get(Coins).Number("amount");

    /// <summary>
    /// Reads the LiveClan as it stands in memory, so call it only after the change has been made to
    /// that object.
    /// </summary>
    static Reply Answer(LiveClan clan) => Reply.Ok(ClanAnswers.WithMembers(clan, canFight: true));
}
