using System.Text.Json.Nodes;
using Gildrun.LocalServer.People;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>Friends, their gifts and guests as the local server keeps them.</summary>
public sealed class FriendServerTests : ServerTest
{
    const string Add = "/friend/add-friend", Accept = "/friend/accept-request", Ignore = "/friend/ignore-request";
    const string Give = "/friend/give-gift", Claim = "/friend/claim-gift", Part = "/friend/unfriend?friend_uid=";
    const int Most = 20;

    readonly Dictionary<string, string> m_Tokens = [];
    readonly string m_Ann;

    public FriendServerTests()
    {
        m_Ann = As("ann");
        foreach (string name in (string[])["stranger", "asked"]) As(name);
        Befriend("friend");
        Code(Add, m_Ann, new { friend_uid = "asked" });
        Code(Add, As("asker"), new { friend_uid = "ann" });
    }

    /// <summary>For a stranger, a friend, one whom the player asked, one who asked him, and himself.</summary>
    [Theory]
    [InlineData(Add, 0, 2102, 2103, 0, 2101)]
    [InlineData(Part, 2107, 0, 2107, 2107, 2107)]
    [InlineData(Accept, 2106, 2106, 2106, 0, 2106)]
    [InlineData(Ignore, 2106, 2106, 2106, 0, 2106)]
    [InlineData(Give, 2107, 0, 2107, 2107, 2107)]
    [InlineData(Claim, 2109, 2109, 2109, 2109, 2109)]
    public void EachPathGoesByWhatIsBetweenTheTwo(string path, params int[] codes)
    {
        string[] others = ["stranger", "friend", "asked", "asker", "ann"];
        foreach (var (other, code) in others.Zip(codes))
        {
            string before = Everything();
            Assert.Equal((other, code), (other, Try(path, other)));
            Assert.Equal(code != 0, before == Everything());
        }
        Assert.Equal(path is Part or Claim or Give ? 2107 + (path == Claim ? 2 : 0) : path == Add ? 2100 : 2106, Try(path, "nobody"));
    }

    [Fact]
    public void TwoWhoAskEachOtherAreFriendsAndAProfileTellsOfIt()
    {
        Assert.Equal("3", Relation("asker"));
        Assert.Equal(0, Code(Add, m_Ann, new { friend_uid = "asker" }));
        Assert.Equal("1", Relation("asker"));
        Assert.Null(Relation("stranger"));
        Assert.Equal(["asker", "friend"], Friends(m_Ann).Order());
        Assert.Equal(0, Try(Part, "asker"));
        Assert.Null(Relation("asker"));
        Assert.Equal(2100, Code("/friend/detail?friend_uid=nobody", m_Ann));

        // Whoever has left the game has a profile, but cannot be asked.
        var person = Town.OnSeat(7, Now);
        Assert.Null(Relation(person.Uid));
        Now = person.Leaves;
        Assert.Equal(("0", 2100), (Relation(person.Uid), Code(Add, m_Ann, new { friend_uid = person.Uid })));
    }

    [Fact]
    public void AGiftIsSentOnceADayAndClaimedOnceByItsReceiver()
    {
        string friend = As("friend");
        Assert.Equal([0, 2108], new[] { Try(Give, "friend"), Try(Give, "friend") });
        int gift = Gifts(friend).Single();
        Assert.Equal([2109, 2109], new[] { Take(m_Ann, gift), Take(friend, gift, gift) });
        var atOnce = Enumerable.Range(0, 20).AsParallel().WithDegreeOfParallelism(20).Select(_ => Take(friend, gift)).ToList();
        Assert.Equal((1, 19), (atOnce.Count(code => code == 0), atOnce.Count(code => code == 2109)));
        Assert.Empty(Gifts(friend));

        // Several at once: those who can have one get it. All are claimed together, or none is.
        Befriend("stranger");
        Assert.Equal(0, Code(Give, m_Ann, new { friendGifts = new[] { One("friend"), One("stranger"), One("asked") } }));
        Assert.Single(Gifts(As("stranger")));
        Now = Now.AddDays(1);
        Try(Give, "friend");
        Now = Now.AddDays(1);
        Try(Give, "friend");
        var open = Gifts(friend);
        Assert.Equal([2, 2109, 0], new[] { open.Count, Take(friend, [.. open, 999]), Take(friend, [.. open]) });

        Now = Now.AddDays(1);
        Try(Give, "friend");
        int old = Gifts(friend).Single();
        Now = Now.AddDays(3);
        Assert.Equal(2109, Take(friend, old));
        Assert.Empty(Gifts(friend));
        static object One(string friend_uid) => new { friend_uid, gift = "stamina" };
    }

    [Fact]
    public void NeitherHasMoreFriendsThanThereIsRoomForThoughAllAnswerAtOnce()
    {
        var tokens = Enumerable.Range(0, Most + 5).Select(number => As($"guest{number}")).ToList();
        foreach (string token in tokens) Code(Add, token, new { friend_uid = "ann" });
        var requests = Data("/friend/list-request?page=1&pageSize=50", m_Ann)["friends"]!.AsArray()
            .Select(one => new { id = (int)one!["id"]!, friend_uid = $"{one["friend_uid"]}" }).ToList();
        Assert.Equal(Most + 6, requests.Count);

        var codes = requests.AsParallel().WithDegreeOfParallelism(Most)
            .Select(request => Code(Accept, m_Ann, new { type = 1, friends = new[] { request } })).ToList();
        Assert.Equal((Most - 1, 7), (codes.Count(code => code == 0), codes.Count(code => code == 2104)));
        Assert.Equal(Most, Friends(m_Ann).Count);
        Assert.Equal(2105, Code(Add, As("late"), new { friend_uid = "ann" }));
        Assert.Equal(2104, Code(Add, m_Ann, new { friend_uid = "late" }));
    }

    [Fact]
    public void SearchFindsNamesAndIdsAndSuggestsWhoCanBeAsked()
    {
        Code("/v2/player/update_player_data", As("stranger"), new { username = "Old Bär 100%" });
        Assert.Equal(["stranger"], Find("bär 1"));
        Assert.Equal(["stranger"], Find("0%"));
        Assert.Equal(["stranger"], Find("stranger"));
        Assert.Equal(["stranger"], Find(PublicView.GameIdOf("stranger").ToLowerInvariant()));
        Assert.Equal(["friend"], Find("friend"));
        Assert.DoesNotContain("ann", Find("ann"));
        var person = Town.OnSeat(7, Now);
        Assert.Contains(person.Uid, Find(person.Name[1..]));

        var suggested = Find("");
        Assert.Equal("stranger", suggested[0]);
        Assert.True(suggested.Count == 20 && suggested.Skip(1).All(Town.IsResident));
        var second = Data("/friend/search?text=&page=2&pageSize=20", m_Ann);
        Assert.Equal((2, 4), ((int)second["page"]!, (int)second["totalPages"]!));
        Assert.Empty(suggested.Intersect(second["friends"]!.AsArray().Select(one => $"{one!["friend_uid"]}")));
    }

    [Fact]
    public void WhoeverIsShownComesWithTheIdThatPlayersTellOneAnother()
    {
        Code("/v2/equip/update_data", As("friend"), new { level = 30, total_power = 1000, arena_heros = """[{"name_code":"Knight"}]""" });
        int clan = (int)Data("/clan/auto-join", m_Ann, new { })["clan"]!["id"]!;
        string[] lists =
        [
            "/friend/list", "/friend/search?text=", "/friend/detail?friend_uid=friend", "/pvp/get-random", "/pvp/current-ranking",
            "/endless-mode/current-ranking", "/ranking-event/ranking-mini-event?type=whackamole",
            $"/clan/get-detail-clan?clanId={clan}", $"/clan/current-player-challenge-ranking?clan_id={clan}",
        ];
        Assert.All(lists, path => CheckShown(Data(path, m_Ann)));

        List<string> heard = [];
        var line = Server.Connect(m_Ann, Now, (_, said) => heard.Add(said))!;
        Server.Hear(line, "get_chat_clan_room", "", Now);
        CheckShown(JsonNode.Parse(heard.Single())!);

        static void CheckShown(JsonNode answer)
        {
            var shown = Shown(answer).ToList();
            Assert.NotEmpty(shown);
            Assert.All(shown, player => Assert.Equal(PublicView.GameIdOf(player.Uid), player.GameId));
        }

        static IEnumerable<(string Uid, string? GameId)> Shown(JsonNode? answer)
        {
            string[] ids = ["uid", "playerUid", "player_uid", "friend_uid", "competitor_uid"];
            var parts = answer switch { JsonObject row => row.Select(member => member.Value), JsonArray list => list, _ => [] };
            var below = parts.SelectMany(Shown);
            return answer is JsonObject named && named.ContainsKey("username")
                ? below.Append(($"{ids.Select(id => named[id]).First(id => id is not null)}", (string?)named["game_id"]))
                : below;
        }
    }

    [Fact]
    public void WhatAPlayerUploadedInOddFormIsLeftOutOfHisProfile()
    {
        const string GameData = "/v2/game_data/update_game_data";
        string friend = As("friend"), endless = new('x', 600);
        object sword = new { uid = "sword", e_name_code = "Sword", level = new[] { 1 } };
        Assert.Equal(0, Code("/v2/equipment/add_equipment_item", friend, sword));
        Assert.Equal(0, Code("/v2/hero/update_hero", friend, new { uid = "hero", hero_name_code = "Knight", evolve = endless }));
        object[] odd = [endless, new[] { "hero" }, new { uid = "hero" }];
        foreach (object value in odd)
        {
            Assert.Equal(0, Code(GameData, friend, new { level = 3, data = new { current_hero = value } }));
            Assert.Equal(0, Code("/v2/hero/update_player_equipment", friend, new { uid = value, weapon = "sword", helmet = value }));
            var profile = Data("/friend/detail?friend_uid=friend", m_Ann);
            Assert.Equal("Knight", $"{profile["playerHeros"]?[0]?["hero_name_code"]}");
            Assert.Equal("Sword", $"{profile["playerEquipmentItems"]?.AsArray().Single()?["e_name_code"]}");
        }
        Assert.All(new object[] { "text", 5, new[] { 1 } }, data => Assert.Equal(400, Send(GameData, friend, Json.Write(new { data })).Status));
    }

    [Fact]
    public void TheTownAnswersAsksAndSendsStamina()
    {
        Befriend("stranger");
        var asked = Find("").Where(Town.IsResident).Take(15).ToList();
        foreach (string uid in asked) Assert.Equal(0, Code(Add, m_Ann, new { friend_uid = uid }));
        Assert.DoesNotContain(Friends(m_Ann), Town.IsResident);
        Now = Now.AddMinutes(2);
        int friends = Friends(m_Ann).Count(Town.IsResident);
        Assert.InRange(friends, 9, 15);

        int gifts = 0, requests = 0;
        for (int day = 0; day < 14; day++)
        {
            Now = Now.AddDays(1);
            var open = Gifts(m_Ann);
            Assert.Equal(0, Take(m_Ann, [.. open]));
            gifts += open.Count;
            requests = Math.Max(requests, (int)Data("/friend/list-request?page=1&pageSize=20", m_Ann)["totalItems"]!);
        }
        Assert.InRange(gifts, friends * 14 / 2, friends * 14);
        Assert.InRange(requests, 2, 4);
    }

    [Fact]
    public void AClockThatRanAheadKeepsNobodyWaiting()
    {
        Now = Now.AddDays(2);
        var asked = Find("").Where(uid => Town.Find(uid, Now.AddDays(-2)) is not null).Where(Town.IsResident).Take(15).ToList();
        foreach (string uid in asked) Code(Add, m_Ann, new { friend_uid = uid });
        Now = Now.AddDays(-2);
        Assert.InRange(Friends(m_Ann).Count(Town.IsResident), asked.Count / 2, asked.Count);
        Now = Now.AddDays(1);
        Assert.NotEmpty(Gifts(m_Ann));
    }

    [Fact]
    public void AGuestComesOnEveryFourthDayOfPlay()
    {
        List<int> counts = [];
        for (int day = 0; day < 100; day++, Now = Now.AddDays(day % 3 + 1))
        {
            Send("/auth/login_device", m_Ann, null);
            counts.Add((int)Data("/v2/number-of-referred-success", m_Ann)["number"]!);
        }
        Assert.Equal([0, 1, 1, 1, 1, 2, 2], counts[..7]);
        Assert.Equal((19, 20, 20), (counts[76], counts[77], counts[^1]));
    }

    string As(string uid) => m_Tokens.TryGetValue(uid, out string? token) ? token : m_Tokens[uid] = Register(uid);

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void AmongAThousandPlayersEachListIsThereWithinTenMilliseconds(int yearsLater)
    {
        Now = Now.AddYears(yearsLater);
        AddPlayers(1000, (_, _, _) => { });
        foreach (string uid in Find("").Take(9).Concat(Town.At(Now).Take(9).Select(person => person.Uid))) Code(Add, m_Ann, new { friend_uid = uid });
        string[] paths = ["list", "list-request", "list-gift", "list-gift-sending", "search?text=", "search?text=a", "detail?friend_uid=friend"];
        Now = Now.AddDays(2);
        Assert.InRange(Friends(m_Ann).Count, 5, 10);
        Assert.All(paths, path => Assert.InRange(Milliseconds(() => Send($"/friend/{path}", m_Ann, null)), 0, 10));
    }

    void Befriend(string other)
    {
        Code(Add, As(other), new { friend_uid = "ann" });
        Code(Add, m_Ann, new { friend_uid = other });
    }

    int Try(string path, string other) => path switch
    {
        Part => Code(path + other, m_Ann, ""),
        Accept or Ignore => Code(path, m_Ann, new { type = 1, friends = new[] { new { id = RequestOf(other), friend_uid = other } } }),
        Claim => Take(m_Ann, 1),
        _ => Code(path, m_Ann, new { friend_uid = other, gift = "stamina" }),
    };

    int RequestOf(string other) => (int?)Data($"/friend/detail?friend_uid={other}", m_Ann)["friend"]?["id"] ?? 1;

    int Take(string token, params int[] ids) => Code(Claim, token, new { type = ids.Length == 1 ? 0 : 1, ids });

    List<int> Gifts(string token) => [.. Data("/friend/list-gift", token).AsArray().Select(gift => (int)gift!["id"]!)];

    List<string> Friends(string token)
    {
        var friends = Json.Read<List<FriendData>>(Data("/friend/list", token).ToJsonString())!;
        Assert.All(friends, friend => Assert.True(friend is { id: > 0, status: "1", level: > 0, username: not "" }));
        Assert.All(friends, friend => Assert.True(int.Parse(friend.best_world) > 0));
        return [.. friends.Select(friend => friend.friend_uid)];
    }

    List<string> Find(string text)
    {
        string found = Data($"/friend/search?text={Uri.EscapeDataString(text)}&page=1&pageSize=20", m_Ann).ToJsonString();
        return [.. Json.Read<GetListFriendPageData>(found)!.friends.Select(friend => friend.friend_uid)];
    }

    string? Relation(string other) => (string?)Data($"/friend/detail?friend_uid={other}", m_Ann)["friend"]?["status"];

    string Everything() => string.Join('\n', new[] { "list", "list-request", "list-gift-sending", "list-gift", "search" }
        .Select(path => Data($"/friend/{path}?pageSize=50", m_Ann).ToJsonString()));
}
