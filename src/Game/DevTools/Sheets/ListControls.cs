/*
 * Fills tabs, tracks, quests, steps, rank brackets and rankings with fixed values, chosen so that
 * each block shows its different states side by side. OnStart makes sure that there is player
 * data, then fills the blocks in turn and ends with the rankings. The sales and goals only
 * pretend: claiming does nothing, and buying returns a fresh response.
 */
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Fills the sheet of the blocks of lists with each of their states.</summary>
public sealed class ListControls : Component
{
    static readonly string[] s_Names = ["Adela", "Bruno", "Kai", "Lian of the Far Lantern Lane", "Mira", "Oskar", "Juno"];

    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] MilestoneTrack m_Track = null!;
    [Child] MilestoneTrack m_Prizes = null!;
    [Child] Layout m_Quests = null!;
    [Child] Layout m_Steps = null!;
    [Child] Layout m_Brackets = null!;
    [Child] RankingList m_Ranking = null!;
    [Child] RankingList m_Loading = null!;
    [Child] RankingList m_Failed = null!;
    [Child] RankingList m_Empty = null!;

    static OfferData Gifts => new() { ruby = 50, gold = 12_000, rune = 3 };

    /// <summary>
    /// Covers quests that are claimed, under way, done and past their goal (5 of 3), with and
    /// without a way to go there, a shortcut, a repeat or an icon.
    /// </summary>
    static QuestLine[] Quests =>
    [
        Quest("Open a chest", 1, 1) with { IsClaimed = true },
        Quest("Upgrade gear 3 times", 1, 3) with { Go = Nothing },
        Quest("Defeat 500000 enemies in the chapters of the story", 120_000, 500_000),
        Quest("Claim a patrol", 1, 1) with { IsClaimed = true, Again = Costs(Price.Ad("sheet")) },
        Quest("Play 3 battles", 5, 3),
        Quest("Level up a hero twice", 0, 2) with { Go = Nothing, Shortcut = Costs(Price.Ad("sheet")) },
        Quest("Merge gear", 1, 4) with { Icon = null, Go = Nothing, Shortcut = Costs(Price.Ruby(30)), ShortcutVerb = "SeasonEvent/another_quest" },
    ];

    protected override void OnStart()
    {
        // Data is set up only if no player is loaded yet, so that an existing one is kept.
        if (DBHelper.GetPlayer() is null) OfflineMgr.InitData();
        m_Tabs[1].Badge.SetCount(3);
        m_Tabs[2].SetLock("Locked");
        // Goals stand at 20, 40, 60, 80 and 100, so a progress of 50 passes two, of which the
        // first is taken.
        m_Track.Show(50, Enumerable.Range(1, 5).Select(number => Goal(number, 20)));
        // Here they run from 50 to 350, and 190 passes the first three.
        m_Prizes.Show(190, Enumerable.Range(1, 7).Select(number => Goal(number, 50) with { ShowsReward = true }));
        m_Quests.SetItems(QuestLine.InOrder(Quests, line => line), (QuestCell row, QuestLine line) => row.Show(line));
        // Step 1 meets both conditions, step 2 only the first, and step 3 neither.
        m_Steps.SetItems([1, 2, 3], (TrackStep step, int number) => step.Show(number, ClaimStates.Of(number <= 2, number <= 1)));
        // A single rank, a range that holds the player's own rank 5, and a last bracket without an
        // upper end.
        m_Brackets.SetItems([(1, 1), (4, 10), (101, 200)], (RankRewardCell row, (int From, int To) ranks) =>
            row.Show(ranks.From, ranks.To, isOpenEnded: ranks.From > 100, Gifts, ownRank: 5));
        FillRankings();
    }

    static void Nothing() { }

    static Sale Costs(Price price) => new(() => price, _ => new Net.BaseResponse());

    static TrackGoal Goal(int number, int apart) => new(number * apart, Gifts, IsTaken: number == 1, Nothing);

    static QuestLine Quest(string text, int progress, int goal) =>
        new(text, progress, goal, IsClaimed: false) { Icon = "btnBattle", Rewards = new() { daily_quest_token = 10 } };

    void FillRankings()
    {
        List<RankEntry> rows = [.. s_Names.Select((name, index) => new RankEntry(index + 1, name, 1612 - 57 * index))];
        rows[0] = rows[0] with { Detail = "Lv. 24", Rewards = Gifts };
        // Records are copied by "with", so the row is put back into the list before Ranking gets
        // both the list and the player's own row.
        rows[4] = rows[4] with { IsOwn = true };
        m_Ranking.Show(new Ranking(rows, rows[4]));
        // This task never completes, which keeps the list loading; the next one completes at once
        // with null.
        m_Loading.Load(() => new TaskCompletionSource<Ranking?>().Task);
        m_Failed.Load(() => Task.FromResult<Ranking?>(null));
        m_Empty.Show(new Ranking([], RankEntry.Unranked));
    }
}
