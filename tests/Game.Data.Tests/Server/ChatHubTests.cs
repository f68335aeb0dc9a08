/*
 * Tests the server's clan chat without a socket: a Listener connects with a player's token, Emit
 * hands its events to Server.Hear, and the callback given to Connect notes what the server sends.
 * The tests found and join clans by the server's paths, speak with Say, give with Offer, and then
 * read the notes through Lines, Ask or Gifts. Time is the test's own Now, which goes with each
 * event and must be moved by hand where pace or age matters.
 */
using System.Text.Json.Nodes;
using Gildrun.LocalServer;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>The clan chat, by its events alone.</summary>
public sealed class ChatHubTests : ServerTest
{
    const string Line = "chat_to_clan_room_result", Taken = "gift_received_result", History = "get_chat_clan_room_result";

    [Fact]
    public void ALineReachesTheClanAndNobodyElse()
    {
        int clan = Found("ann", "First");
        int other = Found("eve", "Second");
        Join("bob", clan);
        var (ann, bob, eve) = (Listen("ann"), Listen("bob"), Listen("eve"));

        Say(ann, clan, "  hello <b>all</b>  ");
        // This line and the next three must be dropped: Ann is not in the other clan, the text is
        // empty, 201 characters are too many, and a line break is not taken. Emit still asserts
        // that Hear answers true, so a refusal shows only in what the others hear.
        Say(ann, other, "not for you");
        Say(ann, clan, "");
        Say(ann, clan, new string('x', 201));
        Say(ann, clan, "two\nlines");
        var heard = Assert.Single(bob.Lines(Line));
        // The spaces at the ends are gone and the tags are kept. The username equals the uid
        // because Token uploads it so.
        Assert.Equal(("hello <b>all</b>", "ann", "ann"), (heard.content!.message, heard.player_uid, heard.username));
        Assert.Equal(Now, heard.SentAt);
        Assert.Equal(heard.id, Assert.Single(ann.Lines(Line)).id);
        Assert.Empty(eve.Lines(Line));

        // Who has left hears nothing more, and who joins needs no new connection.
        Assert.Equal(0, Code($"/clan/leave-clan?clanId={clan}", Token("bob"), new { }));
        Assert.Equal("clan_notice_leave", ann.Lines(Line)[^1].content!.message);
        Say(ann, clan, "gone?");
        Assert.DoesNotContain(bob.Lines(Line), line => line.content!.message is "gone?" or "clan_notice_leave");
        Join("bob", other);
        Say(eve, other, "hi bob");
        Assert.Equal("hi bob", bob.Lines(Line)[^1].content!.message);
        var history = bob.Ask("get_chat_clan_room", History);
        // The history begins with the newest line and reaches back before Bob joined, to the
        // founding.
        Assert.Equal(["hi bob", "clan_notice_join", "clan_notice_create"], history.Select(line => line.content!.message));

        // Who was removed hears of it, and then no more.
        Assert.Equal(0, Code("/clan/admin-kick-member", Token("eve"), new { clan_id = other, player_uid = "bob" }));
        Say(eve, other, "gone?");
        // The notice is still the last line he has, so the "gone?" after it did not reach him.
        Assert.Equal("clan_notice_kick", bob.Lines(Line)[^1].content!.message);
    }

    [Fact]
    public void WhoJoinsAClanOfTheTownIsAnnouncedHoweverMuchWasSaidBefore()
    {
        // Three days pass between the joins, so a later newcomer may have much talk before him;
        // his own notice must still be in the history that he is sent.
        for (int number = 0; number < 5; number++)
        {
            string name = $"p{number}";
            Data("/clan/auto-join", Token(name), new { });
            var history = Listen(name).Ask("get_chat_clan_room", History);
            Assert.Contains(history, line => line.player_uid == name && line.content!.message == "clan_notice_join");
            Now = Now.AddDays(3);
        }
    }

    [Fact]
    public void RolesHaveAnEventOfTheirOwn()
    {
        int clan = Found("ann", "First");
        Join("bob", clan);
        var bob = Listen("bob");
        Code("/clan/admin-set-role-sub-leader", Token("ann"), new { player_uid = "bob" });
        Assert.Equal("clan_notice_sub_leader", Assert.Single(bob.Lines("admin_set_role")).content!.message);
        // Bob connected after he had joined, so his own join notice is not among his notes and the
        // list can be empty.
        Assert.Empty(bob.Lines(Line));
    }

    [Fact]
    public void TheFirstOfTwentyTakesTheGiftAndTheGiverNever()
    {
        int clan = Found("ann", "First");
        var ann = Listen("ann");
        // ToList makes each player join and connect once, here and in order. Left lazy, each later
        // use would join them again and fail on the code that Join asserts.
        var takers = Enumerable.Range(0, 20).Select(number => { Join($"p{number}", clan); return Listen($"p{number}"); }).ToList();
        Offer(ann, clan, "sword-1");
        Offer(ann, clan, "sword-1");
        // The takers connect one after another and hear the later ones join, so the gift has to be
        // picked out by its type. Two offers of one item_id make one gift.
        var gift = Assert.Single(takers[3].Lines(Line), line => line.content!.type == "gift");
        // A line has its id as text, while the gift list and the gift_received event use a number.
        int id = int.Parse(gift.id);
        Assert.Equal([id], takers[3].Gifts().Select(open => open.message_id));
        Assert.Empty(ann.Gifts());

        // The giver tries first, while the gift is still free; the winner's name below shows that
        // this had no effect.
        ann.Emit("gift_received", new { messageId = id });
        Parallel.ForEach(takers, new() { MaxDegreeOfParallelism = 20 }, taker => taker.Emit("gift_received", new { messageId = id }));
        // The listeners may hear of the taking many times, but with one receiver only: Single
        // fails as soon as two names are left after Distinct.
        string winner = takers.SelectMany(taker => taker.Lines(Taken)).Select(line => line.content!.received_by).Distinct().Single();
        Assert.StartsWith("p", winner);
        Assert.Equal(1, Assert.Single(ann.Lines(Taken)).content!.is_received_gift);
        Assert.Empty(takers[3].Gifts());
        Assert.Empty(Letters("ann"));
    }

    [Fact]
    public void AGiftThatCannotBeOfferedComesBackByLetterOnce()
    {
        int clan = Found("ann", "First");
        Join("bob", clan);
        var bob = Listen("bob");
        Code($"/clan/leave-clan?clanId={clan}", Token("bob"), new { });
        // Bob's connection outlives his membership, so both offers are heard but have no clan to
        // go to. The second has the same item_id and must not bring a second letter.
        for (int time = 0; time < 2; time++) Offer(bob, clan, "sword-1");
        Assert.Equal("Crossbow", (string?)Assert.Single(Letters("bob"))?["gift"]?["equipments"]?[0]?["e_name_code"]);
    }

    [Fact]
    public void AGiftThatIsOfferedAgainIsPostedOnceHoweverLongAgoItWas()
    {
        int clan = Found("ann", "First");
        Join("bob", clan);
        var (ann, bob) = (Listen("ann"), Listen("bob"));
        Offer(ann, clan, "sword-1");
        bob.Emit("gift_received", new { messageId = int.Parse(Assert.Single(bob.Lines(Line)).id) });
        // 230 lines bury the gift deeper than the 200 that a history may have in the test of
        // talking people. A second between them keeps the pace low enough for none to be refused
        // for haste.
        for (int line = 0; line < 230; line++, Now = Now.AddSeconds(1)) Say(bob, clan, $"{line}");

        Offer(ann, clan, "sword-1");
        // The last that Ann heard before was Bob's line "229", so the item's id here can only come
        // from the answer to her repeated offer. The gift is neither open again nor sent back.
        Assert.Contains("\"item_id\":\"sword-1\"", ann.LastArgument);
        Assert.Empty(bob.Gifts());
        Assert.Empty(Letters("ann"));
    }

    [Fact]
    public void GiftsThatNobodyTookGoBackWhenTheClanIsDissolved()
    {
        int clan = Found("ann", "First");
        var ann = Listen("ann");
        // Each gift has its own item_id, since a repeated one would not count, and its own second,
        // so that the limit on quick lines does not stop it.
        for (int gift = 0; gift < 70; gift++, Now = Now.AddSeconds(1)) Offer(ann, clan, $"sword-{gift}");
        Assert.Empty(Letters("ann"));
        Assert.Equal(0, Code("/clan/admin-remove-clan", Token("ann"), new { }));
        Assert.Equal(70, Letters("ann").Count);
    }

    [Fact]
    public void MoreThanAnybodyCanTypeIsRefused()
    {
        int clan = Found("ann", "First");
        var ann = Listen("ann");
        // All 15 come at the same moment: the first ten are passed on and five are dropped. Six
        // seconds later there is room for another, which makes 11.
        for (int line = 0; line < 15; line++) Say(ann, clan, $"{line}");
        Assert.Equal(10, ann.Lines(Line).Count);
        Now = Now.AddSeconds(6);
        Say(ann, clan, "again");
        Assert.Equal(11, ann.Lines(Line).Count);
    }

    /// <summary>
    /// Hear answers false for an argument that is no JSON or no object. Emit cannot be used for
    /// this, as it asserts true.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("[1]")]
    [InlineData("\"text\"")]
    public void RubbishIsTold(string argument) => Assert.False(Server.Hear(Listen("ann").Client, "chat_to_clan_room", argument, Now));

    /// <summary>
    /// No token, a bare uid and a real token with one letter too many all make Connect return null.
    /// </summary>
    [Fact]
    public void ABadTokenGetsNoLine() =>
        Assert.All(["", "ann", $"{Token("ann")}x"], token => Assert.Null(Server.Connect(token, Now, (_, _) => { })));

    [Fact]
    public void ADeviceThatWasSentAwaySaysGivesAndTakesNothingMore()
    {
        int clan = Found("ann", "First");
        Join("bob", clan);
        Code("/v2/equipment/add_equipment_item", Token("ann"), new { uid = "sword-1" });
        Code("/v2/equipment/add_equipment_item", Token("ann"), new { uid = "sword-2" });
        var (ann, bob) = (Listen("ann"), Listen("bob"));

        // What was given before is gone for the next device, though the game has not yet said so.
        Offer(ann, clan, "sword-1");
        // Bob's gift is the last line, so that Ann's old device has something to reach for after
        // the move.
        Offer(bob, clan, "bow-1");
        var made = Data("/identity/create", "", new { name = "Mira", password = "seven wet bells" });
        var proof = new { f_user_id = $"{made["f_user_id"]}", ftoken = $"{made["ftoken"]}", update_type = 2 };
        // Ties the new identity to Ann's account, so that a login with the same proof leads to her
        // account and gives it another token.
        Data("/auth/login_firebase", Token("ann"), proof);
        string elsewhere = Move();

        // From here the old Listener holds a token that has been replaced. Hear still answers true
        // to its line, its offer and its taking, but none of them may have an effect.
        Say(ann, clan, "still here");
        Offer(ann, clan, "sword-2");
        ann.Emit("gift_received", new { messageId = int.Parse(bob.Lines(Line)[^1].id) });
        // Two gifts and nothing else: neither "still here" nor sword-2 came through.
        Assert.Equal(["sword-1", "bow-1"], bob.Lines(Line).Select(line => line.content!.gifts!.item_id));
        Assert.Empty(bob.Lines(Taken));
        // sword-1 left the account when it was offered, sword-2 stayed because its offer was
        // ignored.
        Assert.Equal(["sword-2"], Data("/v2/player/load_player_data", elsewhere)["equipment_items"]!.AsArray().Select(item => $"{item!["uid"]}"));

        // One who says nothing is told within a second, and hears no more.
        var idle = new Listener(this, elsewhere);
        Move();
        Server.LetPeopleTalk(Now = Now.AddSeconds(1));
        Assert.Equal("""{"success":0,"error_code":10,"data":null}""", idle.LastArgument);
        Say(bob, clan, "anybody?");
        Assert.Empty(idle.Lines(Line));

        // Each call logs in anew, which puts the token of the call before out of use.
        string Move() => $"{Data("/auth/login_firebase_first", "", proof)["token"]}";
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2000)]
    public void PeopleTalkByThemselvesAndGreetANewcomer(int daysLater)
    {
        Now = Now.AddDays(daysLater);
        Code("/v2/game_data/update_game_data", Token("ann"), new { level = 30 });
        int clan = (int)Data("/clan/auto-join", Token("ann"), new { })["clan"]!["id"]!;
        var ann = Listen("ann");
        var history = ann.Ask("get_chat_clan_room", History);
        Assert.InRange(history.Count, 30, 200);
        // Newest first; lines of the same moment may stand in either order, since only the times
        // are compared.
        Assert.True(history.Select(line => line.SentAt).SequenceEqual(history.Select(line => line.SentAt).OrderDescending()));
        Assert.InRange(history.Count(line => line.content!.type == "gift"), 1, 3);
        Assert.InRange(history.Select(line => line.content!.term).Distinct().Count(), 25, 150);
        Assert.All(history.Where(line => line.content!.type == "text"), line => Assert.NotEqual("", line.content!.message));

        // An hour with the chat open, looked after as a carrier does.
        for (int second = 0; second < 3600; second++, Now = Now.AddSeconds(1)) Server.LetPeopleTalk(Now);
        // Ask cleared the notes, so these are the lines of the hour just played and none from the
        // history.
        var lines = ann.Lines(Line);
        Assert.InRange(lines.Count, 1, 40);
        // Now is the end of the hour, so earlier than 57 minutes ago means within the first three
        // minutes after Ann connected.
        Assert.Contains(lines, line => line.SentAt < Now.AddMinutes(-57));
        Assert.All(lines, line => Assert.InRange(line.SentAt, Now.AddHours(-1), Now));
        // Except also drops repeated ids, so equal counts prove two things: no line came twice,
        // and none was already in the history.
        Assert.Equal(lines.Count, lines.Select(line => line.id).Except(history.Select(line => line.id)).Count());

        // What a player gives lies for half a day; then one of them is glad of it.
        Offer(ann, clan, "sword-1");
        Now = Now.AddHours(11);
        Server.LetPeopleTalk(Now);
        // Gifts of other people may be taken meanwhile, so only the lines about Ann's count. After
        // 11 hours there must be none, after 13 there must be one.
        Assert.DoesNotContain(ann.Lines(Taken), line => line.player_uid == "ann");
        Now = Now.AddHours(2);
        Server.LetPeopleTalk(Now);
        Assert.Contains(ann.Lines(Taken), line => line.player_uid == "ann");
    }

    [Fact]
    public void PeopleTalkOnceOnlyAlsoAfterAClockThatRanAhead()
    {
        Code("/v2/game_data/update_game_data", Token("ann"), new { level = 30 });
        Code("/clan/auto-join", Token("ann"), new { });
        // The days count from Noon, not from each other: the clock runs ahead to day 5, falls back
        // to 1 and 2, then goes on to 6. Each round restarts the server, so it can rely only on
        // what it has stored, and needs a new Listener.
        foreach (int day in new[] { 0, 5, 1, 2, 6 })
        {
            Now = Noon.AddDays(day);
            RestartServer();
            Server.LetPeopleTalk(Now);
            var said = Listen("ann").Ask("get_chat_clan_room", History).Where(line => line.content!.type == "text").ToList();
            Assert.Contains(said, line => line.SentAt > Now.AddHours(-20) && line.SentAt <= Now);
            // Talk made up twice for the same days would show as the same moment, speaker and
            // text.
            Assert.Distinct(said.Select(line => (line.SentAt, line.player_uid, line.content!.message)));
        }
    }

    [Fact]
    public void ThirtyHearALineWithinFiftyMilliseconds()
    {
        int clan = Found("ann", "First");
        var ann = Listen("ann");
        var others = Enumerable.Range(0, 29).Select(number => { Join($"p{number}", clan); return Listen($"p{number}"); }).ToList();
        // The action moves Now on by a second each time it is run, or the limit on quick lines
        // would swallow most of them.
        double milliseconds = Milliseconds(() =>
        {
            Now = Now.AddSeconds(1);
            Say(ann, clan, "hello");
        });
        Assert.InRange(milliseconds, 0, 50);
        // This 50 is the number of runs that Milliseconds made, not the limit in milliseconds
        // above.
        Assert.All(others, other => Assert.Equal(50, other.Lines(Line).Count(line => line.content!.message == "hello")));
    }

    readonly Dictionary<string, string> m_Tokens = [];

    /// <summary>
    /// Registers a player on first use and gives the same token from then on. After an account has
    /// moved to another device this is still the old token, and the new one must be kept by the
    /// test.
    /// </summary>
    string Token(string uid)
    {
        if (!m_Tokens.TryGetValue(uid, out string? token))
        {
            m_Tokens[uid] = token = Register(uid);
            Code("/v2/player/update_player_data", token, new { username = uid });
        }
        return token;
    }

    int Found(string leader, string name) => (int)Data("/clan/admin-create-clan", Token(leader), ClanFounding.Of(name))["clan"]!["id"]!;

    /// <summary>
    /// Asserts code 0, so the player must be without a clan and the clan must take people without
    /// asking, as those of Found do.
    /// </summary>
    void Join(string uid, int clan) => Assert.Equal(0, Code("/clan/request-join-clan", Token(uid), new { clan_id = clan }));

    Listener Listen(string uid) => new(this, Token(uid));

    /// <summary>
    /// Asserts only that the server understood the event; whether the line was passed on must be
    /// read from the listeners.
    /// </summary>
    static void Say(Listener speaker, int clan, string text) =>
        speaker.Emit("chat_to_clan_room", new { clan_id = clan, content = new { type = "text", message = text } });

    /// <summary>
    /// The gift names "else" as its player, yet the tests expect it to belong to whoever sent it:
    /// it is missing from the giver's own list and goes back to the giver by letter.
    /// </summary>
    static void Offer(Listener giver, int clan, string item) => giver.Emit("chat_to_clan_room", new
    {
        clan_id = clan,
        content = new { type = "gift", gifts = new { player_uid = "else", name_code = "Crossbow", rarity = 2, level = 3, item_id = item } },
    });

    /// <summary>
    /// Only gifts sent back count; other mail, such as news of the clan, has another title.
    /// </summary>
    List<JsonNode?> Letters(string uid) =>
        [.. Data("/mail/get_mail", Token(uid), new { }).AsArray().Where(letter => $"{letter?["title"]}" == "gift_back_title")];

    /// <summary>A client that notes all that it hears.</summary>
    sealed class Listener
    {
        readonly ChatHubTests m_Test;
        readonly List<(string Name, string Argument)> m_Heard = [];

        public Listener(ChatHubTests test, string token)
        {
            m_Test = test;
            // Connect gives null for a bad token, so a Listener is only for tokens that are known
            // to be good.
            Client = test.Server.Connect(token, test.Now, (name, argument) => m_Heard.Add((name, argument)))!;
        }

        public ChatClient Client { get; }

        public string LastArgument => m_Heard[^1].Argument;

        public void Emit(string name, object? argument = null) =>
            Assert.True(m_Test.Server.Hear(Client, name, argument is null ? "" : Json.Write(argument), m_Test.Now));

        /// <summary>
        /// One event can carry several lines, which are put in one list; an event without data adds
        /// none. Reading leaves the notes in place, so counts go back to the connecting or to the
        /// last Ask.
        /// </summary>
        public List<ClanChatMessageData> Lines(string name) =>
            [.. m_Heard.Where(heard => heard.Name == name).SelectMany(heard => Json.Read<ClanChatMessageResponse>(heard.Argument)!.data ?? [])];

        /// <summary>
        /// Forgets all notes first, so that the reply is not mixed with an earlier one; lines not
        /// read before are lost.
        /// </summary>
        public List<ClanChatMessageData> Ask(string name, string reply)
        {
            m_Heard.Clear();
            Emit(name);
            return Lines(reply);
        }

        public List<ClanChatMessageReceiveGiftData> Gifts()
        {
            Emit("get_list_gift");
            // Earlier replies stay in the notes, so the last one is taken.
            return Json.Read<ClanChatGetListGiftResponse>(m_Heard.Last(heard => heard.Name == "get_list_gift_result").Argument)!.data!;
        }
    }
}
