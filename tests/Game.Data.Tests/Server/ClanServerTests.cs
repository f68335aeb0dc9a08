/*
 * Tests the clans of the local server by sending requests as different players and checking the
 * error codes, the answers and the stored rows. Most tests found a clan with Found, act on it
 * through Code, Data or CodeOf, and move Now forward to let the server's own people join, answer
 * or retire. One table-driven test asks each path in four roles, with FoundHome setting the scene
 * and Restore repairing it between senders. Others cover repeated requests, a clock set back,
 * simultaneous requests and speed with a thousand players.
 */
using System.Text.Json.Nodes;
using Gildrun.LocalServer.Storage;
using Gildrun.Net;
using SQLite;

namespace Gildrun.Tests;

/// <summary>Clans as the local server keeps them: who may do what, and what its people do.</summary>
public sealed class ClanServerTests : ServerTest
{
    /// <summary>
    /// Holds a token, not a uid. The player is registered when the property is first read, so a
    /// body that names "ann" needs Ann to have been read before.
    /// </summary>
    string Ann => field ??= Register("ann");
    string Bob => field ??= Register("bob");
    string Cid => field ??= Register("cid");
    string Dan => field ??= Register("dan");
    string Eve => field ??= Register("eve");

    /// <summary>For each path: what is asked, and the codes for a stranger, a member, a deputy and the leader.</summary>
    public static TheoryData<string, string?, int[]> Rights => new()
    {
        { "check-clan-info", null, [0, 0, 0, 0] },
        { "search?clan_name=&request_type=0", null, [0, 0, 0, 0] },
        { "get-detail-clan?clanId=CLAN", null, [0, 0, 0, 0] },
        { "get-detail-clan?clanId=999", null, [1, 1, 1, 1] },
        { "get-detail-member-info?playerUid=cid", null, [0, 0, 0, 0] },
        { "get-detail-member-info?playerUid=nobody", null, [10, 10, 10, 10] },
        { "admin-create-clan", Founding("Second Home"), [0, 3, 3, 3] },
        { "admin-create-clan", Founding("HOME OF ANN"), [2, 3, 3, 3] },
        { "admin-create-clan", Founding("soup KNIGHTS"), [2, 3, 3, 3] },
        { "admin-create-clan", Founding("  ab "), [6, 3, 3, 3] },
        { "admin-update-clan", """{"clan_name":"Another Name"}""", [10, 4, 4, 0] },
        { "admin-update-clan", """{"clan_name":"Night Kettle"}""", [10, 4, 4, 2] },
        { "admin-update-clan", """{"clan_desc":"Hello","request_type":0,"request_level":7}""", [10, 4, 4, 0] },
        { "update-clan-member-info", """{"clan_id":CLAN,"clan_member_exp":100}""", [10, 0, 0, 0] },
        { "update-clan-member-info", """{"clan_id":1,"clan_member_exp":100}""", [10, 10, 10, 10] },
        { "request-join-clan", """{"clan_id":CLAN}""", [0, 3, 3, 3] },
        { "request-join-clan", """{"clan_id":999}""", [1, 3, 3, 3] },
        { "auto-join", "", [0, 3, 3, 3] },
        { "leave-clan?clanId=CLAN", "", [10, 0, 0, 12] },
        { "leave-clan?clanId=1", "", [10, 10, 10, 10] },
        { "admin-remove-clan", "", [10, 4, 4, 11] },
        { "admin-kick-member", """{"clan_id":CLAN,"player_uid":"fay"}""", [10, 4, 4, 0] },
        { "admin-kick-member", """{"clan_id":1,"player_uid":"fay"}""", [10, 4, 4, 10] },
        { "admin-kick-member", """{"clan_id":CLAN,"player_uid":"ann"}""", [10, 4, 4, 10] },
        { "admin-get-list-request-join", null, [10, 4, 4, 0] },
        { "admin-update-request-join-clan", """{"type":1,"data":{"player_uid":"dan","clan_id":CLAN}}""", [10, 4, 4, 0] },
        { "admin-update-request-join-clan", """{"type":0,"data":{"player_uid":"dan","clan_id":CLAN}}""", [10, 4, 4, 0] },
        { "admin-update-request-join-clan", """{"type":1,"data":{"player_uid":"eve","clan_id":CLAN}}""", [10, 4, 4, 9] },
        { "admin-update-mutiple-request-join-clan", """{"type":1,"data":[{"player_uid":"dan","clan_id":CLAN}]}""", [10, 4, 4, 0] },
        { "admin-get-list-sub-leader", null, [10, 0, 0, 0] },
        { "admin-set-role-sub-leader", """{"player_uid":"cid"}""", [10, 4, 4, 0] },
        { "admin-set-role-sub-leader", """{"player_uid":"eve"}""", [10, 4, 4, 10] },
        { "admin-delete-sub-leader", """{"player_uid":"bob"}""", [10, 4, 4, 0] },
        { "admin-delete-sub-leader", """{"player_uid":"cid"}""", [10, 4, 4, 15] },
        { "admin-transfer-role", """{"player_uid":"bob"}""", [10, 4, 4, 0] },
        { "admin-transfer-role", """{"player_uid":"cid"}""", [10, 4, 4, 15] },
        { "player-clan-token", null, [0, 0, 0, 0] },
        { "update-player-clan-token", """{"type":"clan_token","clan_token":5}""", [0, 0, 0, 0] },
        { "update-player-clan-token", """{"type":"clan_token","clan_token":-5}""", [17, 17, 17, 17] },
    };

    [Theory]
    [MemberData(nameof(Rights))]
    public void EachPathAsksForItsRole(string path, string? body, int[] codes)
    {
        // Sets up afresh for every row of Rights, so rows do not depend on each other.
        int clan = FoundHome();
        // The order is that of the columns: stranger, member, deputy, leader. Ann comes last
        // because what she may do, such as handing over the lead, is not undone.
        Assert.Equal(codes, ((string[])[Eve, Cid, Bob, Ann]).Select(sender =>
        {
            string before = Stored();
            int code = CodeOf($"/clan/{path.Replace("CLAN", $"{clan}")}", sender, body?.Replace("CLAN", $"{clan}"));
            // A refused request, or one without a body, must leave the stored rows as they were.
            // An empty body is not null: auto-join and leave-clan are sent with "" and count as
            // changes, to be undone by Restore.
            if (code != 0 || body is null) Assert.Equal(before, Stored());
            else Restore(clan, sender);
            return code;
        }));
    }

    /// <summary>
    /// Such bodies get HTTP status 400 and not an error_code: an emblem called duck, a level of
    /// 1e9, an unknown type of coin, and a sum of 1e12.
    /// </summary>
    [Theory]
    [InlineData("admin-create-clan", """{"clan_name":"Home","request_type":0,"request_level":0,"create_fee":5,"clan_avatar_namecode":"duck"}""")]
    [InlineData("admin-create-clan", """{"clan_name":"Home","request_type":0,"request_level":1e9,"create_fee":5}""")]
    [InlineData("update-player-clan-token", """{"type":"ruby","clan_token":5}""")]
    [InlineData("update-player-clan-token", """{"type":"clan_token","clan_token":1e12}""")]
    public void WhatNoSoundGameSendsIsRefused(string path, string body) => Assert.Equal(400, Send($"/clan/{path}", Eve, body).Status);

    [Fact]
    public void ABadTokenIsNoCode()
    {
        Register("ann");
        // The second token has a registered name, so it is the part after the bar that is refused.
        Assert.All(["", "ann|wrong"], token => Assert.Equal(401, Send("/clan/check-clan-info", token, null).Status));
    }

    [Fact]
    public void AClansLifeFromFoundingToDissolving()
    {
        Assert.Empty(Data("/clan/check-clan-info", Ann).AsObject());
        int clan = Found(Ann, "Life of Ann", askFirst: 0);
        // The search ignores case and finds part of a name; the founder alone makes one member at
        // level 1.
        Assert.Equal((1, 1), Search(Bob, "life of", 0, 1).clan.Select(found => (found.clan_current_member, found.clan_level)).Single());
        string[] others = [Bob, Cid];
        Assert.All(others, other => Assert.Equal(0, Code("/clan/request-join-clan", other, new { clan_id = clan })));
        Assert.Equal((0, 1), (Code("/clan/admin-set-role-sub-leader", Ann, new { player_uid = "bob" }), Level(clan)));

        // A gift of the same id is counted once, and the level follows from the sum.
        var gift = new { clan_id = clan, clan_member_exp = 500, request_id = "one" };
        for (int time = 0; time < 3; time++) Code("/clan/update-clan-member-info", Cid, gift);
        Code("/clan/update-clan-member-info", Bob, new { clan_id = clan, clan_member_exp = 100 });
        // 500 counted once and 100 make 600; counted three times it would be 1600.
        Assert.Equal((600, 2), ((int)Detail(clan)["clan"]!["clan_exp"]!, Level(clan)));

        // A leader cannot leave while others are in the clan: code 12. Once Bob has the lead, Ann
        // leaves as a member.
        Assert.Equal(12, Code("/clan/leave-clan?clanId=" + clan, Ann, new { }));
        Assert.StartsWith("clan_deputy|", NewsOf(Bob));
        Assert.Equal("bob", (string?)Data("/clan/admin-transfer-role", Ann, new { player_uid = "bob" })["clanAdmin"]?["player_uid"]);
        Assert.StartsWith("clan_leader|", NewsOf(Bob));
        Assert.Equal(0, Leave(clan, Ann));
        // Cid is still a member, so dissolving gives 11; it succeeds after he is removed.
        Assert.Equal(11, Code("/clan/admin-remove-clan", Bob, new { }));
        Assert.Equal(0, Code("/clan/admin-kick-member", Bob, new { clan_id = clan, player_uid = "cid" }));
        Assert.Equal(0, Code("/clan/admin-remove-clan", Bob, new { }));
        // The dissolved clan is unknown to a search by id, 1, and Bob is no longer in it, 10.
        Assert.Equal((1, 10), (CodeOf($"/clan/get-detail-clan?clanId={clan}", Bob, null), Leave(clan, Bob)));
        // The name is free again, but the id is not given a second time.
        Assert.NotEqual(clan, Found(Bob, "Life of Ann", askFirst: 0));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(900)]
    [InlineData(3650)]
    public void ANewcomerFindsClansThatTakeHim(int daysLater)
    {
        Now = Now.AddDays(daysLater);
        UploadLevel(Ann, 10);
        foreach (int type in (int[])[0, 1])
        {
            var first = Search(Ann, "", type, page: 1);
            var all = Enumerable.Range(1, first.totalPages).SelectMany(page => Search(Ann, "", type, page).clan).ToList();
            // The pages together must have each clan once: one left out or shown on two pages
            // would make the distinct count differ from the total.
            Assert.Equal(first.totalItems, all.Select(clan => clan.id).Distinct().Count());
            Assert.All(all, clan => Assert.Equal(type, clan.request_type));
            // Open to Ann means that the clan asks for level 10 at most and has fewer than its 30
            // members. The full clans and those for stronger players are there as well, as the
            // checks below ask.
            Assert.InRange(all.Count(clan => clan.request_level <= 10 && clan.clan_current_member < 30), 5, 48);
            Assert.InRange(all.Max(clan => clan.clan_level) - all.Min(clan => clan.clan_level), 4, 29);
            Assert.Contains(all, clan => clan.request_level > 30);
            if (type == 0) Assert.Contains(all, clan => clan.clan_current_member == 30);
        }
        Assert.Equal("Soup Knights", Assert.Single(Search(Ann, "soup k", 0, 1).clan).clan_name);

        // Who names a clan finds it, also one that wants to be asked.
        Assert.Equal("Goat Parliament", Assert.Single(Search(Ann, "goat parl", 0, 1).clan).clan_name);

        // Read with the game's own class, so the names of the fields are tested too.
        var joined = Json.Read<BaseClanData>(Data("/clan/auto-join", Ann, new { }).ToJsonString())!;
        Assert.Contains(joined.clanMembers, member => member.player_uid == "ann");
        // At least two, so Ann is not put into an empty clan, and at most the 30 that a clan
        // holds.
        Assert.InRange(joined.clanMembers.Count, 2, 30);
        Assert.Equal(joined.clan!.id, (int)Data("/clan/check-clan-info", Ann)["id"]!);
    }

    [Fact]
    public void APersonsClanAnswersWithinTwoMinutes()
    {
        UploadLevel(Ann, 60);
        // Type 1 lists the clans that want to be asked; level 60 is there so that neither of the
        // two turns Ann away as too weak.
        var asked = Search(Ann, "", 1, 1).clan.Take(2).ToList();
        Assert.All(asked, clan => Assert.Equal(0, Code("/clan/request-join-clan", Ann, new { clan_id = clan.id })));
        // Asking the same clan twice gives 8, while the first request waits.
        Assert.Equal(8, Code("/clan/request-join-clan", Ann, new { clan_id = asked[0].id }));
        // Code 0 for a request means only that it is waiting, not that she is a member.
        Assert.Empty(Data("/clan/check-clan-info", Ann).AsObject());

        // The first that takes her writes so, and the other says nothing any more.
        Now = Now.AddMinutes(2);
        string news = NewsOf(Ann);
        // Either of the two may have been first, so the clan is looked up before its name is
        // compared with the letter.
        var own = asked.Find(clan => clan.id == (int)Data("/clan/check-clan-info", Ann)["id"]!);
        Assert.Equal($"clan_let_in|{own?.clan_name}", news);
    }

    [Fact]
    public void AClanThatOpensToAllTakesThoseWhoHaveAskedAsFarAsItCanAndKeepsNobodyWaiting()
    {
        int clan = Found(Ann, "Nearly full", askFirst: 0);
        // Places 2 to 29 are 28 players, who make 29 with Ann, so one place is left.
        for (int place = 2; place < 30; place++) Code("/clan/request-join-clan", Register($"player{place}"), new { clan_id = clan });
        // Must come after the 28 have joined and before the four ask: from here a request waits
        // instead of being a joining.
        Code("/clan/admin-update-clan", Ann, new { clan_desc = "", request_type = 1, request_level = 0 });
        // Dan is left out, so that the level of 5 asked for later is too high for him.
        foreach (string strong in (string[])[Bob, Cid, Eve]) UploadLevel(strong, 10);
        foreach (string asker in (string[])[Dan, Cid, Bob, Eve]) Assert.Equal(0, Code("/clan/request-join-clan", asker, new { clan_id = clan }));
        int another = (int)Data("/clan/auto-join", Cid, new { })["clan"]!["id"]!;

        // Dan is too weak for it now, Cid has found another, and for Eve there is no room.
        Code("/clan/admin-update-clan", Ann, new { clan_desc = "", request_type = 0, request_level = 5 });
        Assert.Empty(Data("/clan/admin-get-list-request-join", Ann)["listRequestJoin"]!.AsArray());
        // Bob got the last place and Cid stayed where he was, although his request was older than
        // Bob's.
        Assert.Equal((clan, another), ((int)Data("/clan/check-clan-info", Bob)["id"]!, (int)Data("/clan/check-clan-info", Cid)["id"]!));
        // The clan now has 30. Dan gets 7, for a full clan, although he is also too weak, and Bob
        // gets 3 as he is already in a clan.
        Assert.Equal([7, 3, 7], ((string[])[Dan, Bob, Eve]).Select(asker => Code("/clan/request-join-clan", asker, new { clan_id = clan })));
    }

    /// <summary>As the game does, for a ware whose answer was lost, when its player next opens the shop.</summary>
    [Fact]
    public void APurchaseThatIsAskedAboutWeeksLaterIsPaidOnce()
    {
        const string Coins = "/clan/update-player-clan-token";
        Code(Coins, Ann, new { type = "clan_token", clan_token = 500 });
        object purchase = new { type = "clan_token", clan_token = -100, request_id = "ware" };
        Code(Coins, Ann, purchase);
        // 300 other request ids lie between the purchase and its repetition, so remembering just
        // the latest few would not do.
        for (int win = 0; win < 300; win++) Code(Coins, Ann, new { type = "clan_token", clan_token = 1, request_id = $"win {win}" });
        Assert.Equal(0, Code(Coins, Ann, purchase));
        // 500 - 100 + 300 = 700; paid twice it would be 600.
        Assert.Equal(700, (int)Data("/clan/player-clan-token", Ann)["clan_token"]!);
    }

    [Fact]
    public void AClockThatRanAheadKeepsNobodyWaiting()
    {
        UploadLevel(Ann, 60);
        int lonely = Found(Bob, "Bob and all", askFirst: 0);
        Now = Now.AddDays(300);
        // Cid's clan is founded 300 days ahead, so after the clock is set back its founding lies
        // in the future.
        int asked = Search(Ann, "", 1, 1).clan[0].id, early = Found(Cid, "Cid and all", askFirst: 0);
        Assert.Equal(0, Code("/clan/request-join-clan", Ann, new { clan_id = asked }));

        Now = Now.AddDays(-300);
        // The request was made at a time that is now 300 days away, and it must be answered all
        // the same.
        Assert.Equal(asked, (int)Data("/clan/check-clan-info", Ann)["id"]!);
        // Looks at both clans once a day for ten days, so that they are brought up to date in
        // small steps.
        for (int day = 0; day < 10; day++, Now = Now.AddDays(1)) Assert.All([lonely, early], clan => Detail(clan));
        Assert.All([lonely, early], clan => Assert.InRange(Detail(clan)["clanMembers"]!.AsArray().Count, 10, 27));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 30)]
    public void AFoundedClanFillsWithPeopleButNeverQuite(int askFirst, int level)
    {
        int clan = Found(Ann, "Ann and all", askFirst, level);
        Now = Now.AddMinutes(2);
        // After two minutes there is exactly one: a member where the clan is open, a request where
        // it wants to be asked.
        Assert.Single(Newcomers());

        for (int day = 0; day < 40; day++)
        {
            Now = Now.AddDays(1);
            // Stays empty for the open clan; the answer then has no entries and must still give 0.
            var asking = Data("/clan/admin-get-list-request-join", Ann)["listRequestJoin"]!.AsArray();
            var answers = asking.Select(one => new { clan_id = clan, player_uid = $"{one!["player_uid"]}" }).ToList();
            Assert.Equal(0, Code("/clan/admin-update-mutiple-request-join-clan", Ann, new { type = 1, data = answers }));
        }
        var members = Detail(clan)["clanMembers"]!.AsArray();
        // Everybody who asked was let in, yet the clan stays below its limit of 30 and leaves room
        // for players.
        Assert.InRange(members.Count, 20, 27);
        // The first member is Ann, who was not raised to the level that she asks of others.
        Assert.All(members.Skip(1), member => Assert.InRange((int)member!["level"]!, level, 200));
        Assert.InRange(Level(clan), 1, 8);

        // Everybody retires one day, but the founder stays.
        Now = Now.AddYears(3);
        Assert.Equal("ann", (string?)Detail(clan)["clanAdmin"]?["player_uid"]);

        // Takes the newcomers from where this case has them, without the founder, who is first in
        // the list. A JsonNode can have only one parent, so the members are cloned before they go
        // into a new array.
        JsonArray Newcomers() => askFirst > 0
            ? Data("/clan/admin-get-list-request-join", Ann)["listRequestJoin"]!.AsArray()
            : [.. Detail(clan)["clanMembers"]!.AsArray().Skip(1).Select(member => member!.DeepClone())];
    }

    [Fact]
    public void OfTwentyWhoWantTheSameExactlyOneGetsIt()
    {
        var players = Enumerable.Range(0, 49).Select(number => Register($"player{number}")).ToArray();
        int clan = Found(players[0], "Nearly full", askFirst: 0);
        // players[1..29] are 28, with the leader 29. The other 20 then want the one place that is
        // left.
        foreach (string player in players[1..29]) Code("/clan/request-join-clan", player, new { clan_id = clan });
        // AtOnce sorts the codes downwards, so the single 0 comes last, whoever of the twenty got
        // it.
        Assert.Equal([.. Enumerable.Repeat(7, 19), 0], AtOnce(players[29..], "/clan/request-join-clan", new { clan_id = clan }));

        Code("/clan/update-player-clan-token", Ann, new { type = "clan_token", clan_token = 9 });
        // Nine coins pay for one of twenty payments of nine. The others get 17, and the balance
        // ends at 0, not below.
        var spending = AtOnce([.. Enumerable.Repeat(Ann, 20)], "/clan/update-player-clan-token", new { type = "clan_token", clan_token = -9 });
        Assert.Equal([.. Enumerable.Repeat(17, 19), 0], spending);
        Assert.Equal(0, (int)Data("/clan/player-clan-token", Ann)["clan_token"]!);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void AmongAThousandPlayersEveryRequestIsAnsweredWithinTenMilliseconds(int yearsLater)
    {
        // 1000 players in fours make 250 clans.
        AddPlayers(1000, (store, account, number) => AddToClan(store, account, number, members: 4));
        UploadLevel(Ann, 60);
        Now = Now.AddYears(yearsLater);
        int clan = (int)Data("/clan/auto-join", Ann, new { })["clan"]!["id"]!;
        string[] paths =
        [
            "check-clan-info", "search?clan_name=&request_type=0", $"get-detail-clan?clanId={clan}", "get-detail-clan?clanId=1001",
            "get-detail-member-info?playerUid=player3",
        ];
        // Tuples are compared by their first item, so Max finds the longest time and brings along
        // the path for the message.
        var slowest = paths.Select(path => (Time: Milliseconds(() => Send($"/clan/{path}", Ann, null)), path)).Max();
        Assert.True(slowest.Time <= 10, $"{slowest}");
    }

    void AddToClan(Store store, Account account, int number, int members)
    {
        // Whole-number division groups the players: with four members, 0 to 3 share a clan and 4
        // begins the next. The first of each group leads and saves the clan's row, which already
        // states the full count, so the number of players should be a multiple of members.
        int clan = ClanBook.Founded + 1 + number / members;
        bool isLeader = number % members == 0;
        if (isLeader) store.Clans.Save(new ClanRow { Id = clan, Key = $"CLAN {clan}", Founded = Now, Members = members, Level = 1 });
        store.Clans.Save(new MemberRow { ClanId = clan, Uid = account.Uid, Role = isLeader ? ClanRole.Leader : ClanRole.Member, Joined = Now });
    }

    IEnumerable<int> AtOnce(string[] senders, string path, object body)
    {
        var codes = new int[senders.Length];
        // Each request writes its code to its own place, so the threads do not get in each other's
        // way. Up to 20 run at a time.
        Parallel.For(0, senders.Length, new() { MaxDegreeOfParallelism = 20 }, each => codes[each] = Code(path, senders[each], body));
        return codes.OrderDescending();
    }

    /// <summary>Ann leads, Bob is her deputy, Cid and Fay are members, and Dan asks to be one.</summary>
    int FoundHome()
    {
        // Open at first, so that the three below become members at once; only later is it switched
        // to asking, which leaves Dan waiting. The table counts on this: "dan" can be let in,
        // while "eve" has not asked and gives 9.
        int clan = Found(Ann, "Home of Ann", askFirst: 0);
        foreach (string member in (string[])[Bob, Cid, Register("fay")])
            Assert.Equal(0, Code("/clan/request-join-clan", member, new { clan_id = clan }));
        Code("/clan/admin-set-role-sub-leader", Ann, new { player_uid = "bob" });
        Code("/clan/admin-update-clan", Ann, new { clan_desc = "", request_type = 1, request_level = 0 });
        Assert.Equal(0, Code("/clan/request-join-clan", Dan, new { clan_id = clan }));
        return clan;
    }

    /// <summary>What a stranger or a member may do must not change what the next sender is.</summary>
    void Restore(int clan, string sender)
    {
        if (sender == Eve)
        {
            // She may have founded, joined or asked.
            Code("/clan/admin-remove-clan", Eve, new { });
            // A clan that she founded is gone by now, and then the id is missing and 0 is sent.
            // One that she joined is left here. Whichever step does not fit is refused, and its
            // code is not looked at.
            Leave((int?)Data("/clan/check-clan-info", Eve)["id"] ?? 0, Eve);
            return;
        }
        // An empty answer means that the sender has no clan. Only Cid and Bob, after leaving, need
        // what follows.
        if (Data("/clan/check-clan-info", sender).AsObject().Count > 0 || sender == Ann) return;

        Code("/clan/request-join-clan", sender, new { clan_id = clan });
        // The clan wants to be asked, so the request waits until Ann accepts it. The uid is the
        // part of the token before the bar.
        Code("/clan/admin-update-request-join-clan", Ann, new { type = 1, data = new { player_uid = sender.Split('|')[0], clan_id = clan } });
        // He comes back as a plain member and would be tested in the wrong role without this.
        if (sender == Bob) Code("/clan/admin-set-role-sub-leader", Ann, new { player_uid = "bob" });
    }

    int Found(string leader, string name, int askFirst, int level = 0)
    {
        var answer = Data("/clan/admin-create-clan", leader, ClanFounding.Of(name, askFirst, level));
        return (int)answer["clan"]!["id"]!;
    }

    static string Founding(string name) => Json.Write(ClanFounding.Of(name));

    int Leave(int clan, string sender) => CodeOf($"/clan/leave-clan?clanId={clan}", sender, "");

    /// <summary>
    /// Asked by Eve because a clan's details are open to strangers; reading the members or the
    /// level needs no role.
    /// </summary>
    JsonNode Detail(int clan) => Data($"/clan/get-detail-clan?clanId={clan}", Eve);

    int Level(int clan) => (int)Detail(clan)["clan"]!["clan_level"]!;

    // Only the last is still in the box.
    string NewsOf(string player) =>
        $"{Assert.Single(Data("/mail/get_mail", player, new { }).AsArray(), letter => $"{letter?["content"]}".StartsWith("clan_"))?["content"]}";

    SearchClanData Search(string sender, string name, int type, int page) => Json.Read<SearchClanData>(
        Data($"/clan/search?clan_name={Uri.EscapeDataString(name)}&request_type={type}&page={page}", sender).ToJsonString())!;

    void UploadLevel(string player, int level) => Code("/v2/game_data/update_game_data", player, new { level });

    /// <summary>
    /// An answer without an error_code gives -1, which cannot be mistaken for the 0 of a success.
    /// </summary>
    int CodeOf(string path, string token, string? body) => (int?)JsonNode.Parse(Send(path, token, body).Body)?["error_code"] ?? -1;

    /// <summary>All that the server's file says, but for the tokens.</summary>
    static string Stored()
    {
        // Opened beside the server's own connection and only for reading, so that looking cannot
        // change what is compared.
        using var file = new SQLiteConnection(ServerFile, SQLiteOpenFlags.ReadOnly);
        string[] texts =
        [
            "select group_concat(Owner || Kind || Key || Json) from Record",
            "select group_concat(Id || Name || Desc || Exp || RequestLevel) from ClanRow",
            "select group_concat(Uid || ClanId || Role || Exp) from MemberRow",
            "select group_concat(Uid || ClanId) from JoinRequest",
            "select count(*) from ChatLine",
        ];
        return string.Join('\n', texts.Select(text => file.ExecuteScalar<string>(text)));
    }
}
