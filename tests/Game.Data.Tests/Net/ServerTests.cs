using Gildrun.Core;
using Gildrun.LocalServer;
using Gildrun.LocalServer.Storage;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>The server alone, spoken to as any client might.</summary>
public sealed class ServerTests : ServerTest
{
    const string AddItem = "/v2/equipment/add_equipment_item";
    const string Login = "/auth/login_device";

    [Fact]
    public void ATokenOpensItsOwnAccountAndNoOther()
    {
        string lost = Register("ann");
        string ann = Register("ann");
        string bob = Register("bob");
        Assert.Equal(0, Code(AddItem, ann, new { uid = "sword", playerUid = "ann" }));

        Assert.Equal(1, Code(Login, ""));
        Assert.Equal(4, Code(Login, "ann|guessed"));
        Assert.Equal(4, Code(Login, lost));
        Assert.Equal(2, Code("/v2/player/create_player", bob, new { uid = "ann" }));
        Assert.Equal(2, Code(AddItem, bob, new { uid = "sword", playerUid = "ann", level = 99 }));
        Assert.Equal(0, Code("/v2/equipment/delete_item", bob, new { item_list = new[] { "sword" } }));
        Assert.Equal("bob", (string?)Data("/v2/player/update_player_data", bob, new { uid = "ann" })["player"]?["uid"]);
        Assert.Equal(["sword"], Items(ann));

        Assert.Equal(ann, (string?)Data("/v2/player/create_player", ann, new { uid = "ann" })["token"]);
        Assert.Equal(0, Code(Login, "stranger|from-another-server"));
        Server.Dispose();
        Assert.DoesNotContain(ann.Split('|')[1], File.ReadAllText(ServerFile));
    }

    [Fact]
    public void ANameHasOneRuleWhereverItIsSet()
    {
        const string Update = "/v2/player/update_player_data";
        string ann = Register("ann");
        string bob = Register("bob");
        string tooLong = new('x', 490);
        Assert.Equal(0, Code(Update, ann, new { username = "Ada" }));
        Assert.Equal(0, Code(Update, bob, new { username = "Guest", avatar = "fox" }));

        Assert.Equal(27, Code(Update, bob, new { username = " ada " }));
        Assert.Equal(400, Send(Update, bob, Json.Write(new { username = tooLong })).Status);
        foreach (string name in (string[])["Ada", tooLong])
        {
            var registered = Data("/v2/player/create_player", "", new { uid = $"new{name.Length}", name });
            Assert.All([registered, Data(Login, bob)], data => Assert.Equal("Guest", (string?)data["player"]?["username"]));
        }
    }

    [Fact]
    public void NobodyCanPassForOneOfTheTown()
    {
        Assert.Equal(400, Send("/v2/player/create_player", "", Json.Write(new { uid = "town-3-0", name = "Guest" })).Status);
        Assert.Equal(4, Code(Login, "town-3-0|from-another-server"));
        Assert.Equal(27, Code("/v2/player/check_name?name=captain+toast", Register("ann")));
    }

    [Fact]
    public void WhatCouldNotBeDownloadedIsNotStored()
    {
        string ann = Register("ann");
        string deep = $"{new string('[', 62)}{new string(']', 62)}";
        foreach (string odd in (string[])["\"\\ud800\"", deep])
            Assert.Equal(400, Send(AddItem, ann, $$"""{"uid":"odd","note":{{odd}}}""").Status);

        // Each of these letters is served as six.
        string note = new('é', 100_000);
        for (int item = 0; item < 12; item++) Send(AddItem, ann, Json.Write(new { uid = $"{item}", note }));

        Assert.InRange(Send("/v2/player/load_player_data", ann, null).Body.Length, note.Length, Http.LargestResponse);
        Assert.Equal(0, Code("/v2/equipment/delete_item", ann, new { item_list = new[] { "0" } }));
        Assert.Equal(0, Code(AddItem, ann, new { uid = "another", note }));
    }

    [Fact]
    public void ReceiptsTakeNoRoomFromWhatIsDownloaded()
    {
        string ann = Register("ann");
        string note = new('x', 500_000);
        for (int receipt = 0; receipt < 12; receipt++) Assert.Equal(0, Code("/v2/shop/add_shop_item", ann, new { uid = $"{receipt}", note }));
        for (int receipt = 12; receipt < 400; receipt++) Code("/v2/shop/add_shop_item", ann, new { uid = $"{receipt}" });
        Assert.Equal(0, Code(AddItem, ann, new { uid = "sword", note }));

        Server.Dispose();
        using var store = Store.Open(ServerFile);
        Assert.Equal(Enumerable.Range(100, 300).Select(receipt => $"{receipt}"),
            store.ShelfOf("ann").All("shop_items").Select(row => $"{row!["uid"]}"));
    }

    [Fact]
    public void TwoGamesOnOneFileWaitForEachOther()
    {
        Server.Dispose();
        using Store one = Store.Open(ServerFile), other = Store.Open(ServerFile);
        Parallel.ForEach([one, other], store =>
        {
            for (int deed = 0; deed < 200; deed++) store.InTransaction(() => store.Shared.Next("deeds"), commit: true);
        });
        Assert.Equal(400, one.Shared.CountOf("deeds"));
    }

    [Fact]
    public void UnsoundRequestsChangeNothing()
    {
        string ann = Register("ann");
        Assert.Contains("\"error_code\":30", Send(AddItem, ann, "{\"uid\":\"a\"}", hash: MyUtils.Md5Sum("{}")).Body);
        Assert.Contains("\"error_code\":30", Send(AddItem, ann, "{\"uid\":\"a\"}", hash: "").Body);
        Assert.Equal(400, Send(AddItem, ann, "{\"uid\":").Status);
        Assert.Equal(400, Send(AddItem, ann, "{\"uid\":[1]}").Status);
        Assert.Equal(400, Send(AddItem, ann, "{\"uid\":1,\"uid\":2}").Status);
        Assert.Equal(413, Send(AddItem, ann, Json.Write(new { uid = "a", filling = new string('x', GameServer.LargestBody) })).Status);
        Assert.Equal(404, Send("/nowhere", ann, null).Status);

        Server.Switches.Fault = _ => new Fault(FaultKind.Crash);
        Assert.Equal(Reply.Silence, Send(AddItem, ann, "{\"uid\":\"a\"}"));
        Server.Switches.Fault = null;
        Assert.Empty(Items(ann));
    }

    [Fact]
    public void ChangesThatComeTogetherAreKeptAllOrNoneAndTheAnswerNamesThoseInTheWay()
    {
        const string Together = "/v2/player/update_together";
        string ann = Register("ann");
        (string path, string body)[] changes =
        [
            (AddItem, """{"uid":"sword"}"""),
            (AddItem, """{"uid":"""),
            (AddItem, """{"uid":"axe","playerUid":"bob"}"""),
            (AddItem, """{"uid":"bow"}"""),
            (Together, """{"changes":[]}"""),
            ("/v2/player/clear_player_data", "{}"),
        ];
        object Only(params int[] places) => new { changes = places.Select(place => new { changes[place].path, changes[place].body }) };

        Assert.Equal("[1,2,4,5]", Data(Together, ann, Only(0, 1, 2, 3, 4, 5))["refused"]?.ToJsonString());
        Assert.Empty(Items(ann));
        Assert.Equal(0, Code(Together, ann, Only(0, 3)));
        Assert.Equal(["sword", "bow"], Items(ann));
    }

    [Fact]
    public void ProgressOutlivesTheServerAndADamagedFileLocksNobodyOut()
    {
        string ann = Register("ann");
        Code(AddItem, ann, new { uid = "sword" });
        RestartServer();
        Assert.Equal(["sword"], Items(ann));

        Server.Dispose();
        File.WriteAllText(ServerFile, new string('?', 5000));
        RestartServer();
        Assert.False((bool?)Data(Login, ann)["need_reload"]);
        Assert.Single(Directory.GetFiles(Folders.Data, "*.damaged-*"));
    }

    [Fact]
    public void NamesGiftCodesAndReferralsAreGoodOnce()
    {
        string ann = Register("ann");
        string bob = Register("bob");
        Code("/v2/player/update_player_data", ann, new { username = "Bell Ringer" });
        Assert.Equal(27, Code("/v2/player/check_name?name=bell+ringer", bob));
        Assert.Equal(0, Code("/v2/player/check_name?name=bell+ringer", ann));

        var gift = new { giftcode = "GILDRUN" };
        Assert.Equal(1400, Code("/giftcode/claim", ann, new { giftcode = "NOTHING" }));
        Assert.Equal([0, 0], new[] { Code("/giftcode/claim", ann, gift), Code("/giftcode/claim", ann, new { giftcode = "Gildrun" }) });
        Code("/v2/giftcode/update_player_giftcode", ann, new { uid = "row", name_code = "GILDRUN", is_receive = true });
        Assert.Equal([1401, 0], new[] { Code("/giftcode/claim", ann, gift), Code("/giftcode/claim", bob, gift) });

        string annsCode = $"{Data(Login, ann)["player"]?["refer_code"]}";
        bool Enters(string token, string code) => Code("/v2/enter-referral-code", token, new { refer_code = code }) == 0;
        Assert.False(Enters(ann, annsCode) || Enters(bob, "NOBODY"));
        Assert.True(Enters(bob, annsCode.ToLowerInvariant()) && Enters(ann, "TOWNBELL"));
        Assert.False(Enters(bob, "TOWNBELL"));
        Assert.Equal(1, (int?)Data("/v2/number-of-referred-success", ann)["number"]);
    }

    [Fact]
    public void NobodyIsInvitedByThoseWhoCameByHim()
    {
        string[] friends = [.. new[] { "ann", "bob", "cid" }.Select(Register)];
        string[] codes = [.. friends.Select(friend => $"{Data(Login, friend)["player"]?["refer_code"]}")];
        Assert.Equal((0, 0), (Enter(1, codes[0]), Enter(2, codes[1])));
        Assert.Equal([2101, 2110, 2110], codes.Select(code => Enter(0, code)));
        Assert.Equal(0, Enter(0, "TOWNBELL"));

        int Enter(int friend, string code) => Code("/v2/enter-referral-code", friends[friend], new { refer_code = code });
    }

    [Fact]
    public void MailComesAtItsLevelAndKeepsItsMarksUntilItIsDeletedOrExpires()
    {
        string ann = Register("ann");
        string Box() =>
            string.Join(' ', Data("/mail/get_mail", ann, new { }).AsArray().Select(mail => $"{mail?["id"]}:{mail?["is_claimed"]}"));
        Assert.Equal("1: 4:", Box());
        Code("/v2/game_data/update_game_data", ann, new { level = 10 });
        Assert.Equal("1: 4: 2: 3: 5:", Box());

        Code("/mail/claim_reward", ann, new { email_id = 1 });
        Code("/mail/delete", ann, new { email_ids = new[] { 2, 77 } });
        Code("/mail/read", ann, new { email_ids = new[] { 1 } });
        RestartServer();
        Assert.Equal("1:1 4: 3: 5:", Box());
        Assert.Equal(1, (int?)Data("/mail/get_mail", ann, new { })[0]?["is_read"]);
        Now = Noon.AddYears(1);
        Assert.Equal("", Box());
    }

    [Fact]
    public void FeedbackIsKeptWithTheIdOfItsSender()
    {
        Assert.Equal(0, Code("/v2/feedback/add_feedback", Register("ann"), new { content = "More bells", playerUid = "bob" }));
        Server.Dispose();
        Assert.Contains("""{"content":"More bells","playerUid":"ann"}""", File.ReadAllText(ServerFile));
    }

    [Fact]
    public void TheGameReachesAServerOfItsOwnOverHttp()
    {
        using var host = new LoopbackHost(Server, FreePort());
        File.WriteAllText(Path.Combine(Folders.Data, ServerSettings.FileName), Json.Write(new { host.Address }));
        string ann = Register("ann");

        var sending = APIService.Awaited<BaseResponse>(done => APIService.V2_BaseUpdate(ann, AddItem, "{\"uid\":\"épée\"}", done));
        Assert.True(Await(sending).ok);
        Assert.Equal(["épée"], Items(ann));
        Assert.Null(ServerLink.Current.Local);

        host.Dispose();
        Assert.Equal((false, -1, null), Await(APIService.Awaited<RequestServerTimeResponse>(APIHelper.RequestDate)));
    }

    IEnumerable<string> Items(string token) =>
        Data("/v2/player/load_player_data", token)["equipment_items"]?.AsArray().Select(item => $"{item?["uid"]}") ?? ["no list"];
}
