namespace Gildrun.Data;

/// <summary>Chooses the daily quests that a season event or a mini event shows.</summary>
static class DailyQuestDraw
{
    const string Easy = "easy";
    const string Hard = "hard";
    const string AdQuest = nameof(SeasonEventDailyQuestType.WatchQuestAd);

    /// <summary>Today's quests of a difficulty, drawn first when there are none. Each has its entry in the progress afterwards.</summary>
    public static List<string> Today(
        EventProgress state, string difficulty, IReadOnlyList<EventDailyQuestRow> rows, int count, Func<IEnumerable<string>> avoided)
    {
        if (difficulty is not (Easy or Hard)) return [];

        var shown = difficulty == Easy ? state.list_showed_easy_quest : state.list_showed_hard_quest;
        if (shown.Count == 0) shown.AddRange(Draw(rows, count, withAdQuest: difficulty == Easy, [AdQuest, .. avoided()]));
        foreach (string questId in shown) state.daily_quest_progress_n.TryAdd(questId, 0);
        return shown;
    }

    /// <summary>A quest that is not shown today, to swap one for; null when none is left.</summary>
    public static string? Spare(EventProgress? state, string difficulty, IEnumerable<EventDailyQuestRow> rows)
    {
        List<string> spare = [.. rows.Select(row => row.questId).Except(state?.daily_quest_progress_n.Keys.AsEnumerable() ?? [])];
        return difficulty is Easy or Hard && spare.Count > 0 ? Dice.Pick(spare) : null;
    }

    // The ad quest comes on top of the count. Where there is no need to draw lots, all others are taken, even if that is one too many;
    // avoided quests are taken only when those do not suffice.
    static IEnumerable<string> Draw(IReadOnlyList<EventDailyQuestRow> rows, int count, bool withAdQuest, HashSet<string> avoided)
    {
        List<string> first = withAdQuest ? [.. rows.Where(row => row.variable == AdQuest).Take(1).Select(row => row.questId)] : [];
        List<string> wanted = [.. rows.Where(row => !avoided.Contains(row.variable)).Select(row => row.questId)];
        List<string> any = [.. rows.Select(row => row.questId)];

        count += first.Count;
        if (count < wanted.Count) Dice.Shuffle(wanted);
        else count = Math.Max(count, first.Count + wanted.Count);
        Dice.Shuffle(any);
        return first.Concat(wanted).Concat(any).Distinct().Take(count);
    }
}
