/*
 * Starts an arena match, follows it while it is fought and reports the score, the damage by perk
 * and, for a recorded match, the ranking before and after. BattlePlay drives it: Launch begins the
 * match and hooks the heroes' hurt events, OnFrame follows the round timer, IsOver ends the run
 * and Report writes the fields. A mirror match starts straight from a plan built on the player's
 * own snapshot, while any other goes through the rivals' page.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>A match of the arena: against a row of the rivals' page, a certain player, or one's own image.</summary>
public sealed class ArenaPlay : BattlePlay
{
    const int Rows = 5, MostLists = 200;
    const float LongestAnswer = 30;

    readonly List<double> m_RoundSeconds = [];
    readonly Dictionary<PerkType, float> m_Damage = [], m_RivalDamage = [];
    float m_LastTime;
    /// <summary>
    /// m_Before is read only on the way through the rivals' page, m_After only for a recorded
    /// match. Either stays null when the server gives no row, and Report then falls back to 0 or an
    /// empty text.
    /// </summary>
    ArenaPlayerRankingData? m_Before, m_After;
    List<string> m_Attackers = [];
    /// <summary>
    /// Keeps the one call of NoteRanking: IsOver is asked again and again, and would otherwise send
    /// the requests each time.
    /// </summary>
    Task? m_Ranked;

    protected override string Kind => "arena:1..5 [--rival UID] [--mirror [--rival-power SHARE]]";
    protected override string Purpose => "a match against that row of the rivals' page";

    protected override int? UsualReach => 6;

    protected override float LongestRun => 10 * 60;

    /// <summary>The server has counted the match, too.</summary>
    protected override bool IsOver => UIArenaMatchComplete.IsOpen && (m_Ranked ??= NoteRanking()).IsCompleted;

    static InGameManager Manager => InGameManager.getInstance();

    static SceneArenaMode? Match => InGameManager.Battle as SceneArenaMode;

    protected override async Task Launch()
    {
        int row = Number(1, Rows);
        await OpenHome();
        PopupManager.Shown += KeepPictures;
        if (Arguments.Has("mirror"))
        {
            RunData.Begin(SceneHome.PlanOfMatch(ArenaMirror.Of("Mirror")));
            SceneArenaMode.Open(fromTut: false);
        }
        else
        {
            m_Before = await OwnRanking();
            await Choose(row);
        }
        // The parties are hooked only once the match has started. If the wait runs out, the check
        // below turns that into an error.
        await Later.Until(() => Match is { m_IsStartMission: true }).Within(LongestAnswer);
        if (Match is not { } match) throw new InvalidOperationException($"No match has begun; the player is at {Tour.Place}");

        // What hurts the player's party is the rival's damage and the other way round, so the two
        // dictionaries are crossed here.
        Manager.m_ListHeroParty.ForEach(hero => hero.m_OnHurt += (hit, _) => Count(m_RivalDamage, hit));
        match.m_ListOpponentsParty.ForEach(hero => hero.m_OnHurt += (hit, _) => Count(m_Damage, hit));
        if (Arguments.Number("rival-power", 1f) is not 1 and var share) match.m_ListOpponentsParty.ForEach(hero => Scale(hero, share));
    }

    protected override void OnFrame(InGameBase battle)
    {
        // The timer falls back when a new round begins, so a lower value closes the last one:
        // 41.27 followed by 0.02 records 41.3 seconds.
        if (battle.m_Timer < m_LastTime) m_RoundSeconds.Add(Math.Round(m_LastTime, 1));
        // True only in the frame that crosses two seconds, so a round gives one picture and not
        // one a frame.
        if (m_LastTime < 2 && battle.m_Timer >= 2) Session.Shoot("fight");
        m_LastTime = battle.m_Timer;
    }

    protected override void Report(LastLine line)
    {
        if (Match is not { } match || RunData.m_ArenaOpponentData is not { } rival) return;

        // No new round follows the last one, so OnFrame has not recorded its time.
        m_RoundSeconds.Add(Math.Round(m_LastTime, 1));
        line["player"] = DBHelper.GetPlayerId();
        line["rival"] = rival.username;
        line["power"] = (long)DBHelper.CurrentGameData.total_power;
        line["rival_power"] = (long)rival.total_power;
        line["score"] = $"{match.score_team_A}:{match.score_Team_B}";
        line["round_seconds"] = m_RoundSeconds;
        line["perks"] = match.player_perk.ConvertAll(perk => $"{perk.m_PerkName}");
        line["rival_perks"] = match.enemy_perk.ConvertAll(perk => $"{perk.m_PerkName}");
        line["damage"] = Sum(m_Damage);
        line["rival_damage"] = Sum(m_RivalDamage);
        if (!SceneArenaMode.IsRecorded) return;

        line["points_before"] = m_Before?.total_point ?? 0;
        line["points_after"] = m_After?.total_point ?? 0;
        line["place"] = m_After?.ranking ?? "";
        line["attacked_by"] = m_Attackers;
    }

    /// <summary>Presses "Fight" in a row of the rivals' page, or in that of the player whom --rival names.</summary>
    async Task Choose(int row)
    {
        string? wanted = Arguments.Text("rival");
        // Find answers a place counted from 0, while rows count from 1.
        if (wanted is not null) row = 1 + await Find(wanted);

        PopupArenaMatching.Open();
        Button? fight = null;
        // The button is looked up anew at each try, until it is there and takes the click.
        await Later.Until(() => (fight = FightIn(row)) is not null && Controls.Click(fight)).Within(LongestAnswer);
        if (fight is null) throw new InvalidOperationException($"There is nobody to fight in row {row}");
    }

    static Button? FightIn(int row) => PopupArenaMatching.instance?.Object.GetAllInChildren<ArenaOpponentItem>(includeHidden: true)
        .ElementAtOrDefault(row - 1)?.Object.FindBelow("m_BtnFight") is { Active: true } button ? button.Get<Button>() : null;

    /// <summary>Takes new lists until that player is on one, and answers his place there.</summary>
    static async Task<int> Find(string uid)
    {
        for (int lists = 0; lists < MostLists; lists++)
        {
            var (_, _, answer) = await APIHelper.ArenaGetListRandomCompetitor();
            // A missing answer gives null and an absent rival -1; neither matches, so the next
            // list is asked for.
            if (answer?.data.FindIndex(rival => rival.competitor_uid == uid) is >= 0 and var place) return place;
        }
        throw new UsageException($"The server has no rival \"{uid}\" for this player");
    }

    static async Task<ArenaPlayerRankingData?> OwnRanking()
    {
        var (_, _, answer) = await APIHelper.ArenaGetCurrentRanking("current");
        return answer?.data?.playerRanking.FirstOrDefault();
    }

    async Task NoteRanking()
    {
        if (!SceneArenaMode.IsRecorded) return;
        // The ranking is read only after the match has been sent, or it could still show the old
        // points.
        await OfflineLogic.ArenaMatchSent;
        m_After = await OwnRanking();
        var (_, _, records) = await APIHelper.ArenaGetHistoryRecord();
        m_Attackers = records?.data?.list_defense.ConvertAll(record => record.username) ?? [];
    }

    /// <summary>Of what does not last until the next regular picture.</summary>
    void KeepPictures(Popup popup)
    {
        if (popup is PopupArenaBattleStart) Later.CallInRealTime(1, () => Session.Shoot("versus"));
        if (popup is PopupPerkArena) Later.CallInRealTime(0.75f, () => Session.Shoot("choice"));
    }

    /// <summary>What names no perk comes from pets, burns and the like.</summary>
    static void Count(Dictionary<PerkType, float> dealt, DamModel hit) =>
        dealt[hit.m_PerkUsed] = dealt.GetValueOrDefault(hit.m_PerkUsed) + hit.m_Dam;

    /// <summary>
    /// Largest first, with fractions cut off: 1532.8 becomes 1532.
    /// </summary>
    static Dictionary<string, long> Sum(Dictionary<PerkType, float> dealt) => dealt
        .OrderByDescending(entry => entry.Value)
        .ToDictionary(entry => entry.Key == PerkType.None ? "others" : $"{entry.Key}", entry => (long)entry.Value);

    /// <summary>Attack and health count alike for power.</summary>
    static void Scale(HeroController hero, float share)
    {
        // The share is applied to a clone, so the hero's Original keeps its own numbers: at 0.5,
        // 1000 health becomes 500.
        var stats = hero.Original.Clone();
        stats.m_HP *= share;
        stats.m_Dmg *= share;
        hero.SetHeroData(stats, isInGame: false);
    }
}
