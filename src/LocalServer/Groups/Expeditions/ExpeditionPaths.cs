/*
 * Answers the clients' requests about the clans' weekly expedition and sends what it leaves to be
 * won. Two kinds of record carry the state: a row for each clan and week, with difficulty and
 * medals, and a Fighter for each player and week, with his stage, fights, medals and opened
 * chests. A player must take part before he can report; reports then move his Fighter on and add
 * dragon medals to the clan's row. Entering a week in the calendar is what lets DeliverPrizes
 * settle it once it is over. What concerns fights goes by Expedition.OfFight, which runs 15
 * minutes behind the clock, while standings and rankings go by Expedition.At.
 */
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>The clans' expedition: what a clan chooses, how far its members come, their chests, both rankings and the prizes.</summary>
static class ExpeditionPaths
{
    // Above those of endless mode's seasons.
    const int FirstLetterId = 2_010_000_000, FirstStageLetterId = 2_011_000_000, FirstMedalLetterId = 2_012_000_000;
    /// <summary>
    /// The cut is made before clans that can't be shown are dropped, so an answer may hold fewer.
    /// </summary>
    const int RanksShown = 200;

    public static Route[] Routes { get; } =
    [
        ClanPaths.Read("current-season", call => Reply.Ok(Describe(Expedition.At(call.Now)))),
        ClanPaths.Read("current-clan-challenge-season", call => Reply.Ok(Standing(call, Own(call, call.Request.Query("clan_id"))))),
        ClanPaths.Write("admin-create-clan-challenge-mode", call => Reply.Ok(Standing(call, Own(call)))),
        ClanPaths.Write("admin-update-clan-challenge-mode", Choose),
        ClanPaths.Read("current-player-clan-challenge-season", ShowOwn),
        ClanPaths.Write("create-player-clan-challenge-mode", TakePart),
        ClanPaths.Write("update-player-clan-challenge-mode", Report),
        ClanPaths.Read("list-players-challenge-mode", ShowMembers),
        ClanPaths.Read("current-player-challenge-ranking", RankMembers),
        ClanPaths.Read("current-clan-challenge-ranking", RankClans),
    ];

    /// <summary>Who fought for one clan this week fights for no other.</summary>
    public static bool MayFight(Call call, LiveClan clan)
    {
        // A value set on the clan's row decides alone; membership and earlier fights are then not
        // looked at.
        if (clan.Row.MayFight is { } isSet) return isSet;

        // Having a part for another clan is no hindrance as long as no fight was made in it; after
        // a fight, only the clan of that part passes.
        var fighter = call.Store.Expeditions.Find(Expedition.At(call.Now).Number, call.Account.Uid);
        return clan.Find(call.Account.Uid) is not null && (fighter is not { HasFought: true } || fighter.ClanId == clan.Id);
    }

    /// <summary>
    /// Sends the prizes of the expeditions that are over since the player took part, and what he has left in chests that no page shows any more.
    /// </summary>
    public static void DeliverPrizes(Call call)
    {
        // The week in which a fight would still count, so just after the week's turn this is the
        // old one. Its stage chests go out as soon as no stage can be reported, 15 minutes into
        // the dragon's days, without waiting for the week's end.
        var current = Expedition.OfFight(call.Now);
        if (current.HasEndedStages(call.Now)) SendStageChests(call, current);
        // Settling also waits for the 15 minutes, so late reports are in before places are worked
        // out. Stage chests are tried again here for a player who didn't come during the dragon's
        // days; if they were sent before, SendLeft finds none left.
        Expedition.Settle(call, expedition =>
        {
            SendPrize(call, expedition);
            SendStageChests(call, expedition);
            SendMedalChests(call, expedition);
        });

        // What a clan wins from its dragon is for all who are here in that week, also for those who don't look.
        if (ClanPaths.OwnOf(call) is not null) Expedition.At(call.Now).Enter(call);
    }

    static void SendPrize(Call call, Expedition expedition)
    {
        // The prize needs a fight of one's own. Mere members get the medal chests at most.
        if (call.Store.Expeditions.Find(expedition.Number, call.Account.Uid) is not { HasFought: true } fighter) return;

        var table = new ExpeditionTable(call.Store, expedition, call.Now);
        // Goes by the clan he fought for, even if he has left it since. Clans are ranked only
        // against those of the same difficulty, so the place and the prize both depend on it.
        int difficulty = table.RowOf(fighter.ClanId).Difficulty;
        if (table.Rank(difficulty).Find(clan => clan.ClanId == fighter.ClanId) is not { Number: var place }) return;

        var prize = GameTables.ExpeditionPrize(difficulty, place);
        Mailbox.DeliverGift(
            call.Records, FirstLetterId + expedition.Number, "clan_season_title", $"clan_season_msg|{place}", prize, call.Now);
    }

    static void SendStageChests(Call call, Expedition expedition)
    {
        if (call.Store.Expeditions.Find(expedition.Number, call.Account.Uid) is not { } fighter) return;

        // Stage is the one that lies before the player, so one less is cleared: at stage 4, chests
        // with a goal of up to 3 are reached.
        fighter.StageChests = SendLeft(
            call, FirstStageLetterId + expedition.Number, "clan_chests_msg", fighter.StageChests, StageChests, fighter.Stage - 1);
        call.Store.Expeditions.Save(fighter);
    }

    static void SendMedalChests(Call call, Expedition expedition)
    {
        // A member without a part gets a new one here, and saving it below is what remembers the
        // chests that were sent to him.
        if ((call.Store.Expeditions.Find(expedition.Number, call.Account.Uid) ?? Onlooker(call, expedition)) is not { } fighter) return;

        var table = new ExpeditionTable(call.Store, expedition, call.Now);
        // Reached is measured by the medals of the whole clan, not by the player's own.
        fighter.MedalChests = SendLeft(
            call, FirstMedalLetterId + expedition.Number, "clan_medal_chests_msg", fighter.MedalChests, MedalChests(table, fighter.ClanId),
            table.MedalsOf(fighter.ClanId));
        call.Store.Expeditions.Save(fighter);
    }

    /// <summary>
    /// Makes a part, not yet saved, for a player whose present clan has him since before the week's
    /// end; whoever joined later gets null and so no chests.
    /// </summary>
    static Fighter? Onlooker(Call call, Expedition expedition) =>
        ClanPaths.OwnOf(call) is { } clan && clan.Find(call.Account.Uid) is { } member && member.Row.Joined < expedition.Week.End
            ? new Fighter { Season = expedition.Number, Uid = member.Uid, ClanId = clan.Id, Created = call.Now, Changed = call.Now }
            : null;

    /// <summary>Opens the chests that were reached and left closed, and answers all that are open now.</summary>
    static string SendLeft(Call call, int letter, string words, string opened, List<JsonNode?> chests, long reached)
    {
        // A chest is known by its index in the list, so reordering the table would change the
        // meaning of stored lists. With "0,1" opened, goals 1, 2, 3, 4 and 3 reached, only chest 2
        // is left, and the answer is "0,1,2".
        var left = Enumerable.Range(0, chests.Count).Except(Chests(opened)).Where(chest => chests[chest].Number("goal") <= reached).ToList();
        if (left.Count == 0) return opened;

        // The rewards of all these chests go into one letter. They are cloned because the
        // originals still belong to the table's nodes, and a node can't have two parents.
        var rewards = left.SelectMany(chest => chests[chest]!["rewards"]!.AsArray()).Select(reward => reward!.DeepClone()).ToJsonArray();
        Mailbox.DeliverRewards(call.Records, letter, "clan_chests_title", words, rewards, call.Now);
        return string.Join(',', Chests(opened).Concat(left));
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write it after ?? and in a
    /// conditional.
    /// </summary>
    static Exception Refused(ExpeditionCode code) => new RefusedException((int)code);

    static LiveClan Own(Call call) => ClanPaths.OwnOf(call) ?? throw Refused(ExpeditionCode.NotTaken);

    /// <summary>
    /// The client must name the clan he is in now. A missing id, or that of a clan he has left, is
    /// refused like having no clan.
    /// </summary>
    static LiveClan Own(Call call, string named)
    {
        var clan = Own(call);
        return $"{clan.Id}" == named ? clan : throw Refused(ExpeditionCode.NotTaken);
    }

    /// <summary>
    /// Stage chests are the same for all clans, whereas those for medals depend on the difficulty
    /// that the clan chose.
    /// </summary>
    static List<JsonNode?> StageChests => GameTables.ExpeditionChests("NormalBattle", difficulty: 0);

    static List<JsonNode?> MedalChests(ExpeditionTable table, int clan) =>
        GameTables.ExpeditionChests("BossBattle", table.RowOf(clan).Difficulty);

    /// <summary>
    /// For the running week by the plain clock. Whatever settles an old week or counts a late fight
    /// makes its own table for that week.
    /// </summary>
    static ExpeditionTable Table(Call call) => new(call.Store, Expedition.At(call.Now), call.Now);

    static JsonObject Describe(Expedition expedition) => new()
    {
        ["id"] = expedition.Number,
        ["season_number"] = expedition.Number,
        ["from"] = expedition.Week.Start,
        ["to"] = expedition.Week.End,
        ["is_actived"] = 1,
        ["createdAt"] = expedition.Week.Start,
        ["updatedAt"] = expedition.Week.Start,
    };

    /// <summary>
    /// Shows the new week from its first moment, also in the 15 minutes in which Report still
    /// counts for the old one.
    /// </summary>
    static JsonObject Standing(Call call, LiveClan clan)
    {
        var expedition = Expedition.At(call.Now);
        var row = Table(call).RowOf(clan.Id);
        return new JsonObject
        {
            ["id"] = PublicView.NumberOf(row.Key),
            ["season_number_id"] = expedition.Number,
            ["clan_id"] = clan.Id,
            ["total_medal"] = Table(call).MedalsOf(clan.Id),
            ["difficulty"] = row.Difficulty,
            ["phase"] = Expedition.PhaseAt(call.Now),
            ["createdAt"] = expedition.Week.Start,
            ["updatedAt"] = row.Changed,
        };
    }

    static Reply Choose(Call call)
    {
        var clan = Own(call, call.Body.Text("clan_id"));
        // Rank is checked before phase, so a plain member hears NoOfficer on whichever day he
        // tries.
        if (clan.Find(call.Account.Uid) is not { Role: ClanRole.Leader or ClanRole.Deputy }) throw Refused(ExpeditionCode.NoOfficer);
        // Only on the first day: ranking, prizes and medal chests all read the difficulty later,
        // and a change in mid-week would move the clan to another ranking and other chests.
        if (Expedition.PhaseAt(call.Now) != 1) throw Refused(ExpeditionCode.WrongPhase);

        var row = Table(call).RowOf(clan.Id);
        row.Difficulty = (int)call.Body.Within("difficulty", 1, 3);
        row.Changed = call.Now;
        // Must come before Standing, which makes its tables anew from the store.
        call.Store.Expeditions.Save(row);
        return Reply.Ok(Standing(call, clan));
    }

    /// <summary>The sender's part in the expedition for which a fight would count at this moment; null without one.</summary>
    static Fighter? Fighting(Call call, LiveClan clan) => PartOf(call, Expedition.OfFight(call.Now), call.Account.Uid, clan);

    /// <summary>
    /// A part that was begun for another clan counts as none, so Report refuses until TakePart has
    /// moved it here.
    /// </summary>
    static Fighter? PartOf(Call call, Expedition expedition, string uid, LiveClan clan) =>
        call.Store.Expeditions.Find(expedition.Number, uid) is { } fighter && fighter.ClanId == clan.Id ? fighter : null;

    /// <summary>Who has yet to begin has no number, and the first stage before him.</summary>
    static Reply ShowOwn(Call call)
    {
        var clan = Own(call, call.Request.Query("clan_id"));
        if (Fighting(call, clan) is { } fighter) return Reply.Ok(Describe(fighter));

        // Only for the answer: it is not saved, and looking doesn't count as taking part.
        var newcomer = Describe(new Fighter { Season = Expedition.OfFight(call.Now).Number, Uid = call.Account.Uid, ClanId = clan.Id });
        newcomer["id"] = 0;
        return Reply.Ok(newcomer);
    }

    /// <summary>Again, he gets the same part. What he began for another clan, without a fight, goes on here.</summary>
    static Reply TakePart(Call call)
    {
        var clan = Own(call, call.Body.Text("clan_id"));
        if (!MayFight(call, clan)) throw Refused(ExpeditionCode.NotTaken);

        int season = Expedition.OfFight(call.Now).Number;
        // An existing part keeps its stage, medals and opened chests; only the clan and the time
        // of change are set anew.
        var fighter = call.Store.Expeditions.Find(season, call.Account.Uid)
            ?? new Fighter { Season = season, Uid = call.Account.Uid, Created = call.Now };
        (fighter.ClanId, fighter.Changed) = (clan.Id, call.Now);
        call.Store.Expeditions.Save(fighter);
        // Marks the week as one to settle. Without it the calendar would not know that this player
        // has something to come when the week is over.
        Expedition.OfFight(call.Now).Enter(call);
        return Reply.Ok(Describe(fighter));
    }

    /// <summary>What a device reports: a stage won, a fight with the dragon, or the chests that it opens.</summary>
    static Reply Report(Call call)
    {
        var clan = Own(call, call.Body.Text("clan_id"));
        var fighter = Fighting(call, clan) ?? throw Refused(ExpeditionCode.NotTaken);
        // One report may carry several of these, and the order matters: stage and fight are
        // counted first, so a chest that they bring within reach can be opened in the same report.
        if (call.Body.ContainsKey("stage")) ReportStage(call, fighter);
        if (call.Body.ContainsKey("slot_remain_phase3")) ReportFight(call, clan, fighter);
        if (call.Body["reward_phase2"] is { } stages)
        {
            fighter.StageChests = Open(fighter.StageChests, stages, StageChests, fighter.Stage - 1);
        }
        if (call.Body["reward_phase3"] is { } medals)
        {
            // Made after ReportFight has saved the clan's row, so that the medals just won count
            // towards the goals.
            var table = new ExpeditionTable(call.Store, Expedition.OfFight(call.Now), call.Now);
            fighter.MedalChests = Open(fighter.MedalChests, medals, MedalChests(table, clan.Id), table.MedalsOf(clan.Id));
        }
        fighter.Changed = call.Now;
        call.Store.Expeditions.Save(fighter);
        return Reply.Ok(Describe(fighter));
    }

    /// <summary>One stage after the other. One that was counted before may come again.</summary>
    static void ReportStage(Call call, Fighter fighter)
    {
        // The number is that of the next stage to play, not of the one won: 2 after the first
        // victory, and 6, one above LastStage, after the fifth.
        int stage = (int)call.Body.Within("stage", 1, Expedition.LastStage + 1);
        // Stands before the check of the phase, so a repeated report is accepted quietly even when
        // the stages are over.
        if (stage <= fighter.Stage) return;
        // A fight begun in time may be reported up to 15 minutes into the dragon's days.
        if (!Expedition.IsPhaseOfFight(2, call.Now)) throw Refused(ExpeditionCode.WrongPhase);
        if (stage != fighter.Stage + 1) throw Refused(ExpeditionCode.NotNextStage);

        // Changes the fighter in memory only; Report saves him at its end.
        fighter.Stage = stage;
        Expedition.OfFight(call.Now).Enter(call);
    }

    /// <summary>The number counts the fights; only the next one adds its medals, so the same report counts once.</summary>
    static void ReportFight(Call call, LiveClan clan, Fighter fighter)
    {
        int fights = (int)call.Body.Within("slot_remain_phase3", 0, int.MaxValue);
        // A tester who reports 0 starts counting from the beginning again and keeps his medals.
        // For others 0 changes nothing, as the next line returns.
        if (fights == 0 && Testers.Include(call)) fighter.Plays = 0;
        if (fights <= fighter.Plays) return;
        if (!Expedition.IsPhaseOfFight(3, call.Now)) throw Refused(ExpeditionCode.WrongPhase);
        // With 2 fights counted, a report of 2 is passed over, 3 is counted and 4 is refused, as
        // is a number above the table's limit.
        if (fights != fighter.Plays + 1 || fights > GameTables.Value("clan_max_phase3_play", 5)) throw Refused(ExpeditionCode.NoFightsLeft);

        var expedition = Expedition.OfFight(call.Now);
        long lives = expedition.Dragon["data"].Number("boss_lives");
        // One fight brings at most as many medals as the dragon has lives: with 5 lives, a report
        // of 9 counts as 5.
        long medals = Math.Clamp(call.Body.Number("total_medal"), 0, lives);
        fighter.Plays = fights;
        fighter.Medals += medals;
        expedition.Enter(call);

        // The same medals are kept in three places: the fighter's own sum, the clan's row for this
        // week, which ranking and chests read, and the clan hall. A change to how they are counted
        // must reach all three.
        var row = new ExpeditionTable(call.Store, expedition, call.Now).RowOf(clan.Id);
        row.Medals += medals;
        call.Store.Expeditions.Save(row);
        new ClanHall(call.Store, call.Now).AddMedals(clan, clan.Find(call.Account.Uid)!, medals);
    }

    /// <summary>The list of opened chests only grows, and only by such as are reached.</summary>
    static string Open(string opened, JsonNode sent, List<JsonNode?> chests, long reached)
    {
        // Only notes the chests as opened and sends no letter, unlike SendLeft. With "0,1" opened
        // and 1 and 2 sent, 1 is passed over and the result is "0,1,2".
        var before = Chests(opened).ToList();
        var wanted = (sent as JsonObject ?? throw new BadRequestException("No chests")).Texts("chest_data")
            .Select(chest => int.TryParse(chest, out int number) ? number : -1).Except(before).ToList();
        // Text that is no number has become -1 and is refused here. One bad chest refuses the
        // whole list, and the range must be checked before the goal, since the index is used to
        // read it.
        if (wanted.Exists(chest => chest < 0 || chest >= chests.Count || chests[chest].Number("goal") > reached))
            throw Refused(ExpeditionCode.ChestClosed);

        return string.Join(',', before.Concat(wanted));
    }

    /// <summary>
    /// An empty list gives no chests. Other text must be numbers with commas between, as Open and
    /// SendLeft write it, or int.Parse throws.
    /// </summary>
    static IEnumerable<int> Chests(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse);

    /// <summary>
    /// Despite its name, slot_remain_phase3 holds the fights already made, which is also how
    /// ReportFight reads it.
    /// </summary>
    static JsonObject Describe(Fighter fighter) => new()
    {
        ["id"] = PublicView.NumberOf(fighter.Key),
        ["clan_id"] = fighter.ClanId,
        ["season_number_id"] = fighter.Season,
        ["player_uid"] = fighter.Uid,
        ["total_medal"] = fighter.Medals,
        ["stage"] = fighter.Stage,
        ["can_play_challenge"] = 1,
        ["slot_remain_phase3"] = fighter.Plays,
        ["createdAt"] = fighter.Created,
        ["updatedAt"] = fighter.Changed,
        ["reward_phase2"] = DescribeChests(fighter.StageChests),
        ["reward_phase3"] = DescribeChests(fighter.MedalChests),
    };

    static JsonObject DescribeChests(string list) =>
        new() { ["chest_data"] = Chests(list).Select(chest => (JsonNode)chest).ToJsonArray() };

    /// <summary>The part of each member who has one; of the people all have.</summary>
    static IEnumerable<(Fellow Member, Fighter Part)> Parts(Call call, LiveClan clan)
    {
        var expedition = Expedition.At(call.Now);
        foreach (var member in clan.Members)
        {
            // The people's parts are worked out at each call and not saved, so their stages and
            // medals grow with the clock. Players without a part for this clan are left out.
            if (member.Person is { } person)
            {
                // Whoever of them comes to one of the people's clans in mid-week waits for the next one.
                bool isLate = clan.IsTowns && member.Row.Joined > expedition.Week.Start;
                // Joining at the week's end leaves no time to play in, so the work is 0 and the
                // part shows stage 1 and no medals.
                var joined = isLate ? expedition.Week.End : member.Row.Joined;
                yield return (member, new Fighter
                {
                    Season = expedition.Number,
                    Uid = member.Uid,
                    ClanId = clan.Id,
                    Stage = expedition.StagesOf(person, joined) + 1,
                    Medals = expedition.MedalsOf(person, joined),
                    Created = expedition.Week.Start,
                    Changed = call.Now,
                });
            }
            else if (PartOf(call, expedition, member.Uid, clan) is { } fighter) yield return (member, fighter);
        }
    }

    static Reply ShowMembers(Call call) =>
        Reply.Ok(Parts(call, Own(call, call.Request.Query("clan_id"))).Select(each => Describe(each.Part)).ToJsonArray());

    static Reply RankMembers(Call call)
    {
        var clan = Own(call, call.Request.Query("clan_id"));
        // Equal medals are decided by stage. If that is equal too, the order of the clan's members
        // stays, and each still gets a place of his own.
        var best = Parts(call, clan).OrderByDescending(each => each.Part.Medals).ThenByDescending(each => each.Part.Stage);
        return Reply.Ok(best.Select((each, place) => new JsonObject
        {
            ["clan_id"] = clan.Id,
            ["clan_name"] = clan.Row.Name,
            ["clan_level"] = clan.Row.Level,
            ["total_medal"] = each.Part.Medals,
            ["rank"] = place + 1,
            ["season_number_id"] = each.Part.Season,
            ["player_uid"] = each.Member.Uid,
            ["game_id"] = PublicView.GameIdOf(each.Member.Uid),
            ["stage"] = each.Part.Stage,
            ["can_play_challenge"] = 1,
            ["username"] = each.Member.Name,
            ["level"] = each.Member.Level,
            ["ranking"] = $"{place + 1}",
            ["avatar"] = each.Member.Avatar,
        }).ToJsonArray());
    }

    static Reply RankClans(Call call)
    {
        // Without a readable number the ranking of difficulty 1 is shown.
        int difficulty = int.TryParse(call.Request.Query("difficulty"), out int number) ? number : 1;
        var hall = new ClanHall(call.Store, call.Now);
        int phase = Expedition.PhaseAt(call.Now);
        // Clans that the hall can't show are dropped after they were placed, so the others keep
        // their numbers and a gap may appear, such as 1, 2, 4.
        return Reply.Ok(Table(call).Rank(difficulty).Take(RanksShown).Select(place => (place, clan: hall.Glance(place.ClanId)))
            .Where(each => each.clan is not null).Select(each => new JsonObject
            {
                ["clan_id"] = each.place.ClanId,
                ["clan_name"] = each.clan!.Row.Name,
                ["clan_level"] = each.clan.Level,
                ["rank"] = each.place.Number,
                ["total_medal"] = each.place.Medals,
                ["difficulty"] = difficulty,
                ["phase"] = phase,
                ["ranking"] = $"{each.place.Number}",
                ["clan_avatar_namecode"] = each.clan.Row.Emblem,
            }).ToJsonArray());
    }
}
