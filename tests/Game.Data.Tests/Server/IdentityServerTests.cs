using System.Text.Json.Nodes;
using SQLite;

namespace Gildrun.Tests;

/// <summary>Names with passwords, and who gets in by them.</summary>
public sealed class IdentityServerTests : ServerTest
{
    const string SignIn = "/auth/login_firebase", First = "/auth/login_firebase_first", Login = "/auth/login_device";
    const string AddItem = "/v2/equipment/add_equipment_item";
    const string Password = "seven wet bells";

    [Fact]
    public void OnlyTheRightSecretProvesANameAndNoneIsKept()
    {
        var made = Make("Mira");
        Assert.Equal(27, Code("/identity/create", "", new { name = "MIRA", password = "another password" }));
        Make("Élan");
        Assert.Equal(27, Code("/identity/create", "", new { name = "éLAN", password = "another password" }));

        // Whoever lost the reply has not seen the code, and asks again.
        string unseen = $"{made["recovery_code"]}", code = $"{Make("Mira")["recovery_code"]}";
        Assert.NotEqual(unseen, code);
        Assert.Equal(2202, Code("/identity/create", "", new { name = "a|b", password = Password }));
        Assert.Equal(2203, Code("/identity/create", "", new { name = "Bo B", password = "short" }));

        Assert.NotEqual($"{made["ftoken"]}", $"{Data("/identity/enter", "", new { name = "mira", password = Password })["ftoken"]}");
        Assert.Equal([2200, 2200], new[] { Enter("Mira", "seven wet bell"), Enter("Nobody", Password) });

        string nonce = "a nonce of this device";
        Assert.Equal(123, Recover(code, nonce));
        Code("/identity/challenge", "", new { nonce = Digest(nonce) });
        Assert.Equal(0, Recover(code.ToLowerInvariant().Replace("-", " "), nonce));
        Assert.Equal(123, Recover(code, nonce));

        Server.Dispose();
        string file = string.Concat(Directory.GetFiles(Folders.Data, "alone.db*").Select(path => File.ReadAllText(path)));
        Assert.All([Password, code, code.Replace("-", ""), $"{made["ftoken"]}"], secret => Assert.DoesNotContain(secret, file));
    }

    [Fact]
    public void OnlyWhoHasJustShownTheRecoveryCodeChoosesANewPassword()
    {
        const string next = "eight dry bells", nonce = "a nonce of this device";
        string device = Register("first"), code = $"{Make("Mira")["recovery_code"]}";
        string known = $"{Data("/identity/enter", "", new { name = "Mira", password = Password })["ftoken"]}";
        Assert.Equal([123, 123], new[] { known, "forged" }.Select(ticket => Renew(ticket, next)));

        Code("/identity/challenge", "", new { nonce = Digest(nonce) });
        var recovered = Data("/identity/recover", "", new { name = "Mira", code, nonce });
        Assert.Equal([2203, 0], new[] { "short", next }.Select(password => Renew($"{recovered["ftoken"]}", password)));
        Assert.Equal([2200, 0], new[] { Password, next }.Select(password => Enter("Mira", password)));

        // Signed in with, it proves only that somebody sits there.
        Data(SignIn, device, Proof(recovered));
        Assert.Equal(123, Renew($"{recovered["ftoken"]}", Password));
        Code("/identity/challenge", "", new { nonce = Digest(nonce) });
        Assert.Equal(0, Recover(code, nonce));

        int Renew(string ftoken, string password) => Code("/identity/renew", "", new { ftoken, password });
    }

    [Fact]
    public void FiveWrongTriesCostAMinute()
    {
        Make("Mira");
        Assert.Equal([2200, 2200, 2200, 2200, 2200, 2201], Enumerable.Range(0, 6).Select(_ => Enter("Mira", "a guess at it")));
        Assert.Equal(2201, Enter("mira", Password));
        Now += TimeSpan.FromMinutes(1);
        Assert.Equal(0, Enter("Mira", Password));
    }

    [Fact]
    public void NobodyElseWaitsWhileACrowdGuesses()
    {
        var guesses = Enumerable.Range(0, 6)
            .Select(number => Json.Write(new { name = $"Mira {number}", password = "a guess at it" }))
            .Select(guess => Server.AnswerInTime(Compose("/identity/enter", "", guess))).ToList();
        Register("ann");
        Assert.Contains(guesses, guess => !guess.IsCompleted);
        Assert.True(SpinWait.SpinUntil(() => guesses.TrueForAll(guess => guess.IsCompletedSuccessfully), TimeSpan.FromSeconds(60)));
    }

    [Fact]
    public void ASignInTakesTheIdentityFromItsTicketAloneAndSendsTheOtherDevicesAway()
    {
        string first = Register("first");
        string second = Register("second");
        Code("/v2/game_data/update_game_data", first, new { level = 12, exp = 5, ruby = 340 });
        var made = Make("Mira");
        Assert.Equal(12, Code(First, "", Proof(made)));
        Assert.Equal(8, Code(SignIn, "", Proof(made)));
        Assert.Equal(first, $"{Data(SignIn, first, Proof(made))["token"]}");

        Assert.Equal(123, Code(SignIn, second, new { f_user_id = $"{made["f_user_id"]}", ftoken = "forged", update_type = 2 }));
        var again = Data("/identity/enter", "", new { name = "Mira", password = Password });
        Assert.Equal(3, Code(SignIn, second, Proof(again)));
        Assert.Equal("""{"slevel":12,"sexp":5,"sruby":340,"sname":"Guest","savatar":"fox","sgold":0,"splayed_at":0,"clans":0}""",
            Data(SignIn, second, Proof(again)).ToJsonString());

        string shared = $"{Data(SignIn, second, Proof(again, choice: 2))["token"]}";
        Assert.StartsWith("first|", shared);
        Assert.Equal(3, Code(AddItem, first, new { uid = "sword" }));
        Assert.Equal(3, Code(Login, first));

        // The first device comes back by the proof that it kept, and so the second must.
        string back = $"{Data(SignIn, "", Proof(made, choice: 2))["token"]}";
        Assert.Equal([0, 3], new[] { Code(Login, back), Code(Login, shared) });
    }

    [Fact]
    public void WhoeverIsLeftBehindBySignInsTakesNoNameAndNoPlaceOnLists()
    {
        string first = Register("first");
        Code("/v2/game_data/update_game_data", first, new { level = 12 });
        var made = Make("Mira");
        Assert.Equal("Guest", Name(Data(SignIn, first, Proof(made))));
        Code("/v2/player/update_player_data", first, new { username = "Quillwort" });

        // This guest has not played, so nobody misses him. Should the reply be lost, he is taken up again.
        string idle = Register("idle");
        Data(First, idle, Proof(made));
        Assert.Equal("true", $"{Data(Login, idle)["need_upload"]}");

        // Another has played, so he stays, but nobody finds him unless he plays on.
        string newbie = Register("newbie");
        Code("/v2/player/update_player_data", newbie, new { username = "Newbie" });
        Code("/v2/game_data/update_game_data", newbie, new { level = 3 });
        Code("/endless-mode/create-endless-mode-match", newbie, new { floor = 999, time_play = 60 });
        Assert.Equal("newbie", Leader());
        Data(SignIn, newbie, Proof(made, choice: 2));
        Assert.Equal((0, false), (CountFound("Newbie"), Code("/friend/add-friend", first, new { friend_uid = "newbie" }) == 0));
        Assert.Equal(0, Code("/v2/player/check_name?name=Newbie", idle));
        Assert.NotEqual("newbie", Leader());
        Code("/v2/game_data/update_game_data", newbie, new { level = 4 });
        Assert.Equal((1, "newbie"), (CountFound("Newbie"), Leader()));

        // The account's first player gives way to another.
        string second = Register("second");
        Assert.Equal(27, Code("/v2/player/check_name?name=Quillwort", second));
        Assert.Equal("Guest", Name(Data(SignIn, second, Proof(made, choice: 1))));
        Assert.Equal(0, Code("/v2/player/check_name?name=Quillwort", second));

        // Whose data is deleted has left all lists, unless he goes on after all.
        Code("/v2/player/clear_player_data", newbie, new { });
        Assert.NotEqual("newbie", Leader());
        Assert.DoesNotContain("newbie", Suggested());
        Code("/v2/game_data/update_game_data", newbie, new { level = 1 });
        Assert.Contains("newbie", Suggested());

        static string Name(JsonNode answer) => $"{answer["player"]!["username"]}";

        string Suggested() => Data("/friend/search?text=&page=1&pageSize=20", idle).ToJsonString();

        string Leader() => $"{Data("/endless-mode/current-ranking", idle)["season_ranking"]?[0]?["playerUid"]}";

        int CountFound(string name) => Data($"/friend/search?text={name}&page=1&pageSize=20", idle)["friends"]!.AsArray().Count;
    }

    [Fact]
    public void FriendsAndClanStayWithTheAccountAndEndWithItsData()
    {
        string first = Register("first"), friend = Register("friend");
        var made = Make("Mira");
        Data(SignIn, first, Proof(made));
        int clan = (int)Data("/clan/admin-create-clan", first, ClanFounding.Of("Inner Circle"))["clan"]!["id"]!;
        Data("/clan/request-join-clan", friend, new { clan_id = clan });
        Data("/friend/add-friend", first, new { friend_uid = "friend" });
        Data("/friend/add-friend", friend, new { friend_uid = "first" });

        // The account's first player gives way to another, who has only asked the friend.
        string second = Register("second");
        Data("/friend/add-friend", second, new { friend_uid = "friend" });
        Code("/v2/game_data/update_game_data", second, new { level = 3 });
        Data(SignIn, second, Proof(made, choice: 1));
        Assert.Equal(("second", "second"), Bonds());

        // A guest makes room for the account.
        string third = Register("third");
        Code("/v2/game_data/update_game_data", third, new { level = 3 });
        Data("/friend/add-friend", third, new { friend_uid = "friend" });
        Data("/friend/add-friend", friend, new { friend_uid = "third" });
        second = $"{Data(SignIn, third, Proof(made, choice: 2))["token"]}";
        Assert.Equal(("second", "second"), Bonds());

        // A guest who leads a clan of his own does not take the account out of its clan, though it does not lead there.
        string fourth = Register("fourth"), fellow = Register("fellow");
        Code("/v2/game_data/update_game_data", fourth, new { level = 3 });
        int own = (int)Data("/clan/admin-create-clan", fourth, ClanFounding.Of("Outer Circle"))["clan"]!["id"]!;
        Data("/clan/request-join-clan", fellow, new { clan_id = own });
        Data("/clan/admin-set-role-sub-leader", second, new { player_uid = "friend" });
        Data("/clan/admin-transfer-role", second, new { player_uid = "friend" });
        second = $"{Data(SignIn, fourth, Proof(made, choice: 2))["token"]}";
        Assert.Equal(("fellow", $"{clan}"), (LeaderOf(own), $"{Data("/clan/check-clan-info", second)["id"]}"));
        Assert.Equal(("friend", "second"), Bonds());

        Code("/v2/player/clear_player_data", second, new { });
        Assert.Equal(("friend", ""), Bonds());

        string LeaderOf(int clan) => $"{Data($"/clan/get-detail-clan?clanId={clan}", friend)["clanAdmin"]!["player_uid"]}";

        (string Leader, string Friends) Bonds() => (
            LeaderOf(clan),
            string.Join(' ', Data("/friend/list", friend).AsArray().Select(row => $"{row!["friend_uid"]}").Intersect(["first", "second", "third"])));
    }

    [Fact]
    public void TheClanOfAGameThatGivesWayEndsWithItsLastMember()
    {
        string ann = Register("ann"), bob = Register("bob");
        int clan = Found(ann, "Annas Home");
        Found(bob, "Bobs Den");
        var made = Make("Mira");
        Data(SignIn, ann, Proof(made));
        Now += TimeSpan.FromHours(5);
        Assert.Equal(2, (int?)Data(SignIn, bob, Proof(made))["clans"]);
        Data(SignIn, bob, Proof(made, choice: 1));
        Assert.Empty(Data("/clan/search?clan_name=Annas&request_type=1", bob)["clan"]!.AsArray());
        Now += TimeSpan.FromDays(2);
        Assert.Equal(1, Code($"/clan/get-detail-clan?clanId={clan}", bob));
        Found(Register("cid"), "Annas Home");
    }

    [Fact]
    public void AGameThatLosesItsPlaceTakesAlongWhatOnlyTheServerHas()
    {
        string ann = Register("ann"), bob = Register("bob"), host = Register("host");
        string invitation = $"{Data(Login, host)["player"]!["refer_code"]}";
        Code("/v2/enter-referral-code", ann, new { refer_code = invitation });
        Code("/clan/update-player-clan-token", ann, new { type = "clan_token", clan_token = 70 });
        int letter = (int)Data("/mail/get_mail", ann, new { }).AsArray()[0]!["id"]!;
        Code("/mail/claim_reward", ann, new { email_id = $"{letter}" });
        Code(AddItem, ann, new { uid = "sword" });
        var made = Make("Mira");
        Data(SignIn, ann, Proof(made));
        Data(SignIn, bob, Proof(made, choice: 1));
        Assert.Equal(2204, Code(Login, ann));

        // Each device gets a game of its own, also one that never heard the answer.
        foreach (string _ in (string[])["lost", "heard"])
        {
            string guest = $"{Data("/auth/go_alone", ann, new { })["token"]}";
            Assert.NotEqual(0, Code("/v2/player/create_player", "", new { uid = guest.Split('|')[0], name = "Stranger" }));
            Assert.Equal("true", $"{Data(Login, guest)["need_upload"]}");
            Assert.Equal(70, (int?)Data("/clan/player-clan-token", guest)["clan_token"]);
            Assert.Equal(1, (int?)Data("/mail/get_mail", guest, new { }).AsArray().Single(mail => (int?)mail!["id"] == letter)!["is_claimed"]);
            Assert.NotEqual(0, Code("/v2/enter-referral-code", guest, new { refer_code = $"{Data(Login, bob)["player"]!["refer_code"]}" }));
            Assert.Empty(Data("/v2/player/load_player_data", guest)["equipment_items"]!.AsArray());
        }
    }

    [Fact]
    public void SoDoesOneThatAnOlderFileKnowsByAnotherId()
    {
        string ann = Register("ann");
        Register("another");
        Assert.Equal(0, Code(Login, ann));
        Server.Dispose();
        using (var file = new SQLiteConnection(ServerFile)) file.Execute("update Session set Uid = 'another' where Uid = 'ann'");
        RestartServer();
        Assert.Equal(2204, Code(Login, ann));
        Assert.Equal(0, Code(Login, $"{Data("/auth/go_alone", ann, new { })["token"]}"));
    }

    [Fact]
    public void AProofLapsesUnusedAndEndsWithSigningOutOrWithTheData()
    {
        string ann = Register("ann");
        var made = Make("Mira");
        Now += TimeSpan.FromMinutes(11);
        Assert.Equal(123, Code(SignIn, ann, Proof(made)));

        made = Data("/identity/enter", "", new { name = "Mira", password = Password });
        Assert.Equal(0, Code(SignIn, ann, Proof(made)));
        Assert.Equal(27, Code("/identity/create", "", new { name = "Mira", password = Password }));
        Now += TimeSpan.FromDays(400);
        Assert.Equal(0, Code(SignIn, ann, Proof(made)));
        Code("/identity/leave", "", new { ftoken = $"{made["ftoken"]}" });
        Assert.Equal(123, Code(SignIn, ann, Proof(made)));

        Code("/v2/player/clear_player_data", ann, new { });
        Assert.Equal(2200, Enter("Mira", Password));
    }

    int Found(string leader, string name, int askFirst = 1) =>
        (int)Data("/clan/admin-create-clan", leader, ClanFounding.Of(name, askFirst))["clan"]!["id"]!;

    static object Proof(JsonNode made, int choice = 0) => new { f_user_id = "", ftoken = $"{made["ftoken"]}", update_type = choice };

    static string Digest(string text) =>
        Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(text)));

    JsonNode Make(string name) => Data("/identity/create", "", new { name, password = Password, avatar = "fox" });

    int Enter(string name, string password) => Code("/identity/enter", "", new { name, password });

    int Recover(string code, string nonce) => Code("/identity/recover", "", new { name = "Mira", code, nonce });
}
