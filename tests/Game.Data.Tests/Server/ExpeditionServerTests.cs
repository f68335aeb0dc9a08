/*
 * Plays clan expeditions through the server's endpoints: difficulty on Monday, stages from
 * Tuesday, the dragon from Friday, and prizes by mail once the week is over. Now starts on a
 * Monday at nine and is moved by the tests, and the answers depend on it. Found sets up Ann's clan
 * with Bob in it, while Eve stays outside, and TakePart enters a player before he reports stages
 * or fights. A code of 0 means accepted; Standing then reads the clan's state and Part the
 * player's.
 */
using System.Text.Json.Nodes;
using Gildrun.LocalServer;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>The clans' expedition through its weeks, by a clock that the tests set.</summary>
public sealed class ExpeditionServerTests : ServerTest
{
    const string Own = "/clan/current-player-clan-challenge-season", Report = "/clan/update-player-clan-challenge-mode";
    const string Ranking = "/clan/current-clan-challenge-ranking?difficulty=";

    static readonly DateTime s_Monday = Calendar.SeasonOf(160, 7).Start;

    /// <summary>
    /// Registered at first use and then kept, so a player whom a test does not mention is not
    /// registered in it.
    /// </summary>
    string Ann => field ??= Register("ann");
    string Bob => field ??= Register("bob");
    string Eve => field ??= Register("eve");

    public ExpeditionServerTests() => Now = s_Monday.AddHours(9);

    [Fact]
    public void OnlyATesterBeginsHisFightsAnewAndShutsTheExpedition()
    {
        int clan = Found();
        Now = s_Monday.AddDays(4).AddHours(9);
        TakePart(clan, Ann, 0);
        object anew = new { clan_id = clan, slot_remain_phase3 = 0 }, shut = new { can_play_challenge = 0 };
        // The tester's pass must come second, because it leaves the expedition shut while the
        // other pass expects the slot and the switch still at 1.
        foreach (int isTester in new[] { 0, 1 })
        {
            Assert.Equal(0, Code(Report, Ann, new { clan_id = clan, total_medal = 1, slot_remain_phase3 = 1 }));
            Code("/v2/game_data/update_game_data", Ann, new { level = 9, data = new { is_tester = isTester } });
            Code(Report, Ann, anew);
            Code("/clan/admin-update-clan", Ann, shut);
            Assert.Equal(1 - isTester, Part(clan, Ann)!.slot_remain_phase3);
            Assert.Equal(1 - isTester, (int)Data("/clan/check-clan-info", Ann)["can_play_challenge"]!);
        }
    }

    [Fact]
    public void AWeekFromDifficultyToLetter()
    {
        int clan = Found();
        var season = Data("/clan/current-season", Ann);
        Assert.Equal((s_Monday, s_Monday.AddDays(7)), ((DateTime)season["from"]!, (DateTime)season["to"]!));

        // Monday: the leader and her deputies choose, for as long as the phase lasts.
        Assert.Equal((1, 1), (Standing(clan).difficulty, Standing(clan).phase));
        Assert.Equal([5, 4, 0], new[] { Bob, Eve, Ann }.Select(sender => Choose(clan, sender, 3)));
        // TakePart runs first, as part of the argument, so Ann has already joined and the 6 is for
        // reporting a stage on Monday. Choosing a difficulty on Tuesday gets the same 6.
        Assert.Equal(6, Code(Report, Ann, TakePart(clan, Ann, new { clan_id = clan, stage = 2 })));

        // Tuesday: stages, one after the other; what comes again counts once.
        Now = s_Monday.AddDays(1).AddHours(9);
        Assert.Equal(6, Choose(clan, Ann, 1));
        // A part starts at stage 1, and only the next stage is taken: 3 is refused with 7, 2
        // passes, 2 again changes nothing, 3 passes, and 5 would skip 4.
        Assert.Equal([7, 0, 0, 0, 7], new[] { 3, 2, 2, 3, 5 }.Select(stage => Code(Report, Ann, new { clan_id = clan, stage })));
        // The two stages passed have won chests 0 and 1, so 2 is refused with 9. Claims add to
        // chest_data in the order in which they come.
        Assert.Equal([9, 0, 0], new[] { "[2]", "[1]", "[0]" }.Select(list => Claim(clan, "reward_phase2", list)));
        Assert.Equal([1, 0], Part(clan, Ann)!.reward_phase2.chest_data);

        // A fight that began before midnight still counts.
        Now = s_Monday.AddDays(4).AddMinutes(14);
        Assert.Equal(0, Code(Report, Ann, new { clan_id = clan, stage = 4 }));
        Now = Now.AddMinutes(2);
        Assert.Equal(6, Code(Report, Ann, new { clan_id = clan, stage = 5 }));

        // Friday: the dragon. Only the next fight counts, with no more medals than it has lives.
        int[] fights = [1, 1, 3, 2, 3, 4, 5, 6];
        // Fight 3 straight after 1 gets 8, and so does 6 after the fifth. The repeated 1 is
        // accepted without counting again, so five fights count, and 99 is cut to 5 each, which
        // makes 25.
        Assert.Equal([0, 0, 8, 0, 0, 0, 0, 8],
            fights.Select(fight => Code(Report, Ann, new { clan_id = clan, total_medal = 99, slot_remain_phase3 = fight })));
        Assert.Equal((25, 5), (Part(clan, Ann)!.total_medal, Part(clan, Ann)!.slot_remain_phase3));
        Assert.InRange(Standing(clan).total_medal, 25, 45);
        Assert.Equal([9, 0], new[] { "[9]", "[0,1]" }.Select(list => Claim(clan, "reward_phase3", list)));
        int place = Rank(3, Ann).Single(row => row.clan_id == clan).rank;
        Assert.Empty(Letters(Ann));

        // The last fight may end on Monday; then each who fought gets a letter, once, and nobody else.
        TakePart(clan, Bob, 0);
        Now = s_Monday.AddDays(7).AddMinutes(10);
        // Ten minutes into the next Monday, Ann still sees the old week: her five fights are
        // shown, and no letter has come yet.
        Assert.Equal(5, Part(clan, Ann)!.slot_remain_phase3);
        Assert.Equal(0, Code(Report, Bob, new { clan_id = clan, total_medal = 4, slot_remain_phase3 = 1 }));
        Assert.Empty(Letters(Ann));
        Now = Now.AddDays(20);
        Assert.Equal([1, 1, 1, 0], new[] { Ann, Ann, Bob, Eve }.Select(player => Letters(player).Count));
        Assert.InRange(int.Parse($"{Letters(Ann)[0]!["content"]}".Split('|')[1]), 1, place + 5);
        Assert.True((int)Letters(Ann)[0]!["gift"]!["clan_token"]! > 0);
        Assert.Equal((3, 0), (Standing(clan).difficulty, Standing(clan).total_medal / 1000));
        // The clan keeps its difficulty in later weeks, but a player's part does not carry over.
        Assert.Null(Part(clan, Ann));
    }

    /// <summary>The stages' page is gone from Friday on, and the dragon's from the next Monday on.</summary>
    [Fact]
    public void WhatWasWonAndLeftInItsChestComesByMailOnce()
    {
        int clan = Found();
        Now = s_Monday.AddDays(1).AddHours(9);
        // The array passes through TakePart, which therefore runs once, before the first stage.
        // Stages 2, 3 and 4 win chests 0, 1 and 2, and opening chest 1 leaves two of them.
        foreach (int stage in TakePart(clan, Ann, new[] { 2, 3, 4 })) Code(Report, Ann, new { clan_id = clan, stage });
        Claim(clan, "reward_phase2", "[1]");
        TakePart(clan, Bob, 0);
        Assert.Empty(Left(Ann));

        Now = s_Monday.AddDays(4).AddMinutes(14);
        Assert.Empty(Left(Ann));
        Now = Now.AddMinutes(2);
        Assert.Equal([[1, 3]], Left(Ann));
        // What the mail hands out is entered behind the chest that was opened by hand, so [1]
        // becomes [1, 0, 2], and later looks at the mail do not send it again.
        Assert.Equal([1, 0, 2], Part(clan, Ann)!.reward_phase2.chest_data);

        for (int fight = 1; fight <= 5; fight++) Code(Report, Ann, new { clan_id = clan, total_medal = 5, slot_remain_phase3 = fight });
        Claim(clan, "reward_phase3", "[0]");
        Now = s_Monday.AddDays(7).AddMinutes(10);
        Assert.Single(Left(Ann));
        Now = Now.AddDays(20);

        // That was a visit in the next week, whose chests come as well.
        Assert.Equal(3, Left(Ann).Count);
        Assert.Equal(3, Left(Ann).Count);

        // Who has only looked may open the clan's chests, too, but has won no place.
        Assert.Single(Left(Bob));
        Assert.Empty(Letters(Bob));
        Assert.Empty(Left(Eve));

        // By their gold, which tells the stages apart; a dragon's chest has none.
        List<int[]> Left(string token) =>
        [
            .. Data("/mail/get_mail", token, new { }).AsArray().Where(letter => $"{letter?["title"]}" == "clan_chests_title")
                .Select(letter => letter!["rewards"]!.AsArray().Where(reward => $"{reward!["item_type"]}" == "gold")
                    .Select(reward => (int)reward!["amount"]! / 1200).ToArray()),
        ];
    }

    [Fact]
    public void WhoIsLetGoStillGetsTheChestsThatHeHasWon()
    {
        int clan = Found();
        Now = s_Monday.AddDays(1).AddHours(9);
        foreach (int stage in TakePart(clan, Bob, new[] { 2, 3 })) Code(Report, Bob, new { clan_id = clan, stage });
        Assert.Equal(0, Code("/clan/admin-kick-member", Ann, new { clan_id = clan, player_uid = "bob" }));
        // Now Bob is out of the clan and the clan itself is removed, yet the chests won by his
        // stages must still reach him once the stages are closed.
        Assert.Equal(0, Code("/clan/admin-remove-clan", Ann, new { clan_id = clan }));
        Now = s_Monday.AddDays(4).AddHours(1);
        Assert.Contains(Data("/mail/get_mail", Bob, new { }).AsArray(), letter => $"{letter?["title"]}" == "clan_chests_title");
    }

    [Fact]
    public void WhoIsHereInHisClansWeekGetsItsChestsWithoutALook()
    {
        int clan = Found();
        Now = s_Monday.AddDays(4).AddHours(9);
        TakePart(clan, Ann, 0);
        for (int fight = 1; fight <= 5; fight++) Code(Report, Ann, new { clan_id = clan, total_medal = 5, slot_remain_phase3 = fight });
        // Apart from joining, this look at the mail is all that Bob does in the week. He does not
        // take part and still gets the dragon's chests later; Eve, outside the clan, gets none.
        Assert.Equal([0, 0], Chests());

        Now = Now.AddDays(20);
        Assert.Equal([1, 0], Chests());
        Assert.Equal([1, 0], Chests());

        int[] Chests() =>
        [
            .. new[] { Bob, Eve }.Select(player =>
                Data("/mail/get_mail", player, new { }).AsArray().Count(letter => $"{letter?["title"]}" == "clan_chests_title")),
        ];
    }

    [Fact]
    public void WhoFoughtForOneClanFightsForNoOtherThisWeek()
    {
        int clan = Found();
        Now = s_Monday.AddDays(1).AddHours(9);
        TakePart(clan, Bob, 0);
        int second = MoveBob(clan);
        // Bob had entered for the first clan but reported nothing there, so he may begin again at
        // stage 1 in the second.
        Assert.Equal(1, Part(second, Bob, TakePart(second, Bob, 0))!.stage);
        Assert.Equal(0, Code(Report, Bob, new { clan_id = second, stage = 2 }));

        MoveBob(second, clan);
        // The stage reported for the second clan binds him: back in the first, he cannot take part
        // until the next week.
        Assert.Equal((0, 4), (CanFight(), Code("/clan/create-player-clan-challenge-mode", Bob, new { clan_id = clan, difficulty = 1 })));
        Now = Now.AddDays(7);
        Assert.Equal(1, CanFight());

        int CanFight() => (int)Data("/clan/check-clan-info", Bob)["can_play_challenge"]!;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7 * 200)]
    public void AnActiveClanOpensMostOfTheChests(int daysLater)
    {
        Now = s_Monday.AddDays(daysLater);
        Found();
        Assert.All(Enumerable.Range(1, 3).SelectMany(difficulty => Rank(difficulty, Ann)), clan => Assert.Equal(0, clan.total_medal));
        Now = Now.AddDays(6.9);
        var all = Enumerable.Range(1, 3).Select(difficulty => Rank(difficulty, Ann)).ToList();
        Assert.All(all, ranking => Assert.InRange(ranking.Count, 6, 30));
        // Sorted over the three difficulties together, late on Sunday, so index 5 is the sixth
        // best clan and 24 the twenty-fifth.
        var medals = all.SelectMany(ranking => ranking).Select(clan => clan.total_medal).OrderDescending().ToList();
        Assert.InRange(medals[5], 150, 260);
        Assert.InRange(medals[24], 40, 140);
        Assert.InRange(Milliseconds(() => Send($"{Ranking}2", Ann, null)), 0, 10);
    }

    [Fact]
    public void TheWeeksDragonIsHandedOutInTurn()
    {
        List<string> islands = [];
        for (int week = 0; week < 5; week++, Now = Now.AddDays(7))
        {
            var update = Data("/server-config/update_version?config_set_name=main", Ann);
            islands.Add($"{Assert.Single(update["clan_boss_battle"]!.AsArray())!["island"]}");
            int version = (int)update["versions"]!.AsArray().Single(row => $"{row!["name"]}" == "clan_boss_battle")!["version"]!;
            Assert.Null(Data($"/server-config/update_version?clan_boss_battle_version={version}", Ann)["clan_boss_battle"]);
        }
        // Four islands in five weeks, with the fifth like the first: the turn is four weeks long.
        Assert.Equal((4, islands[0]), (islands.Distinct().Count(), islands[4]));
    }

    /// <summary>Ann leads, Bob is a member.</summary>
    int Found(string name = "Dragon Friends")
    {
        int clan = (int)Data("/clan/admin-create-clan", Ann, ClanFounding.Of(name))["clan"]!["id"]!;
        Code("/clan/request-join-clan", Bob, new { clan_id = clan });
        return clan;
    }

    /// <summary>
    /// With to left at 0, the server picks the clan through auto-join. The result is the id of the
    /// clan that Bob has moved to.
    /// </summary>
    int MoveBob(int from, int to = 0)
    {
        Assert.Equal(0, Code($"/clan/leave-clan?clanId={from}", Bob, new { }));
        if (to == 0) return (int)Data("/clan/auto-join", Bob, new { })["clan"]!["id"]!;
        Code("/clan/request-join-clan", Bob, new { clan_id = to });
        return to;
    }

    T TakePart<T>(int clan, string player, T next)
    {
        Assert.Equal(0, Code("/clan/create-player-clan-challenge-mode", player, new { clan_id = clan, difficulty = 1 }));
        return next;
    }

    int Choose(int clan, string sender, int difficulty) =>
        Code("/clan/admin-update-clan-challenge-mode", sender, new { difficulty, clan_id = clan });

    /// <summary>
    /// Written as text because the property's name varies; with $$, only double braces are filled
    /// in. An answer without an error_code gives -1, which no test here expects.
    /// </summary>
    int Claim(int clan, string chests, string list) => (int?)JsonNode.Parse(
        Send(Report, Ann, $$"""{"{{chests}}":{"chest_data":{{list}}},"clan_id":{{clan}}}""").Body)?["error_code"] ?? -1;

    ClanChallengeModeData Standing(int clan) =>
        Json.Read<ClanChallengeModeData>(Data($"/clan/current-clan-challenge-season?clan_id={clan}", Ann).ToJsonString())!;

    /// <summary>
    /// An answer whose id is not above zero means that there is no part, and becomes null. The last
    /// parameter is ignored: it gives callers a place to run TakePart before the part is read.
    /// </summary>
    PlayerClanChallengeModeData? Part(int clan, string player, int _ = 0) =>
        Json.Read<PlayerClanChallengeModeData>(Data($"{Own}?clan_id={clan}", player).ToJsonString()) is { id: > 0 } part ? part : null;

    List<ClanExpeditionRanking> Rank(int difficulty, string player) =>
        Json.Read<List<ClanExpeditionRanking>>(Data($"{Ranking}{difficulty}", player).ToJsonString())!;

    List<JsonNode?> Letters(string token) =>
        [.. Data("/mail/get_mail", token, new { }).AsArray().Where(letter => $"{letter?["title"]}" == "clan_season_title")];
}
