/*
 * Checks that the deeds, the table Deeds.Names and the quest enums agree with one another. One
 * test records a deed and compares the quest names whose points moved with the names the table
 * gives for it. The other compares the table with the quest enums and searches the game's sources
 * for uses of the deeds. Both draw on AllNames, and PointOf finds a name's current points in
 * whichever book or event record keeps them. AskForEverything has to run before points are
 * compared, because it opens the events and puts their daily quests on show.
 */
using System.Text.RegularExpressions;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>The table of deeds, between the code that tells them and the quests that ask for them.</summary>
public sealed class DeedTests : GuestTest
{
    const int Points = 7;

    /// <summary>
    /// A quest enum added here needs its own arm in PointOf too, since the last arm there takes
    /// whatever type the others leave.
    /// </summary>
    static readonly Type[] s_Lists =
    [
        typeof(DailyQuestVariable), typeof(WeeklyQuestVariable), typeof(GameAchievementVariable), typeof(ChallengeQuestType),
        typeof(SeasonEventQuestType), typeof(SeasonEventDailyQuestType), typeof(MiniEventDailyQuestType),
    ];

    /// <summary>Counted when a day, a claim or a week begins, and not by what a player does in it.</summary>
    static readonly Enum[] s_Untold =
    [
        DailyQuestVariable.DailyToken, WeeklyQuestVariable.WeeklyToken, ChallengeQuestType.LOGIN,
        SeasonEventQuestType.Login, SeasonEventDailyQuestType.Login, MiniEventDailyQuestType.Login,
    ];

    /// <summary>
    /// Boxed enum values are equal only if both type and number match, so names with the same
    /// number in two lists stay apart as dictionary keys and in Except.
    /// </summary>
    static IEnumerable<Enum> AllNames => s_Lists.SelectMany(list => Enum.GetValues(list).Cast<Enum>());

    [Fact]
    public void EachDeedCountsByItsNamesInTheirListsAndByNoOther()
    {
        QuestDayUtils.CheckNewDay();
        AskForEverything();
        // Level and upgrade number are set before the first snapshot, so these writes cannot pass
        // for points that a deed brought.
        Data.level = Points;
        UserData.SetUpgradeNumber(Points - 1);
        foreach (var deed in Enum.GetValues<Deed>())
        {
            // Points pile up from deed to deed, so a new snapshot is taken for each and only the
            // change since then counts.
            var before = AllNames.ToDictionary(name => name, PointOf);
            Deeds.Record(deed, Points);
            var counted = AllNames.Where(name => PointOf(name) != before[name]);
            Assert.Equal($"{deed}: {Words(Deeds.Names[deed])}", $"{deed}: {Words(counted)}");
        }
    }

    [Fact]
    public void WhateverAQuestCanAskForIsTold()
    {
        var told = Deeds.Names.Values.SelectMany(names => names);
        // Equality works both ways: a name missing from the table fails unless it is listed as
        // untold, and so does an untold name that the table has since gained.
        Assert.Equal(Words(s_Untold), Words(AllNames.Except(told)));

        // The search is by text, so a deed counts as told wherever "Deed.Name" is written outside
        // Deeds.cs. Matches that are no deed do no harm, as only deeds without a match are left
        // over.
        var done = Directory.GetFiles(GameSources, "*.cs", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(file) != "Deeds.cs")
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), @"\bDeed\.(\w+)"))
            .Select(match => match.Groups[1].Value);
        Assert.Empty(Enum.GetNames<Deed>().Except(done));
    }

    /// <summary>
    /// Sorted, so that two sets compare equal whatever their order, and prefixed with the type, as
    /// several lists have a Login.
    /// </summary>
    static string Words(IEnumerable<Enum> names) => string.Join(' ', names.Select(name => $"{name.GetType().Name}.{name}").Order());

    static int PointOf(Enum name) => name switch
    {
        DailyQuestVariable => QuestBook.Daily.PointOf($"{name}"),
        WeeklyQuestVariable => QuestBook.Weekly.PointOf($"{name}"),
        GameAchievementVariable => QuestBook.Achievements.PointOf($"{name}"),
        ChallengeQuestType quest => DBHelper.GetChallengeQuestPoint(quest),
        SeasonEventQuestType mission => SeasonEventUtils.GetSeasonEventUserData().GetQuestPoint(mission),
        SeasonEventDailyQuestType => SeasonEventUtils.GetSeasonEventUserData().GetDailyQuestPoint($"{name}"),
        _ => MiniEventUtils.GetRecord(MiniEventType.Monopoly)!.GetDailyQuestPoint($"{name}"),
    };

    // One quest for each name, all of them on today's lists.
    void AskForEverything()
    {
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);
        FestivalStage.Open();
        MiniEventUtils.SetActiveEvent(MiniEventType.Monopoly);
        MiniEventUtils.RecordLoginMiniEvent(MiniEventType.Monopoly, 1);

        // The event codes are read only after both events are open, and tie the rows below to the
        // running events.
        string festival = SeasonEventUtils.GetSeasonEventConfigModel()!._EventCode;
        string game = MiniEventUtils.GetMiniEventNameCode(MiniEventType.Monopoly);
        DBHelper.SaveConfigs(RowsFor<DBSeasonEventDailyQuest, SeasonEventDailyQuestType>(row => row.event_code = festival));
        DBHelper.SaveConfigs(RowsFor<DBMiniEventDailyQuest, MiniEventDailyQuestType>(row => row.mini_event_name_code = game));
        Show(SeasonEventUtils.GetSeasonEventUserData(), Enum.GetNames<SeasonEventDailyQuestType>());
        Show(MiniEventUtils.GetRecord(MiniEventType.Monopoly)!, Enum.GetNames<MiniEventDailyQuestType>());
    }

    static List<TRow> RowsFor<TRow, TName>(Action<TRow> complete) where TRow : EventDailyQuestRow, new() where TName : struct, Enum
    {
        var rows = Enum.GetNames<TName>()
            .Select((name, id) => new TRow { id = id + 1, questId = name, difficult = "easy", variable = name }).ToList();
        rows.ForEach(complete);
        return rows;
    }

    /// <summary>
    /// The names go on the easy list because RowsFor makes its rows "easy", and each quest starts
    /// at 0 points.
    /// </summary>
    static void Show(EventProgress progress, string[] quests)
    {
        progress.list_showed_easy_quest = [.. quests];
        foreach (string quest in quests) progress.SetDailyQuest(quest, 0);
    }
}
