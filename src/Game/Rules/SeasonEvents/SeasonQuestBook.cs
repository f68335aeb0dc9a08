using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>The day's quests of the festival.</summary>
/// <param name="season">The record of one that is over; null for the latest.</param>
public sealed class SeasonQuestBook(SeasonEventData? season = null) : EventQuestBook
{
    public static SeasonQuestBook Festival { get; } = new();

    public override EventProgress Progress => season ?? DBHelper.GetSeasonEventData();

    public override IEnumerable<EventDailyQuestRow> Rows => DBHelper.GetListDBSeasonEventDailyQuest(season?.event_code);

    public override string Prefix => "season_event";

    public override bool SkipsByAd => GameConfigManager.instance.CF_SEASON_EVENT_EASY_QUEST_SKIP_AD;

    public override Deed AdDeed => Deed.WatchFestivalQuestAd;

    protected override LanguageCategory Texts => LanguageCategory.SeasonEvent;

    public override void CheckNewDay() => DBHelper.CheckDailyLoginSeasonEvent();
}
