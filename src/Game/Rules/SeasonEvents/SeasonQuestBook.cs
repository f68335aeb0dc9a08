using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>The day's quests of the festival.</summary>
public sealed class SeasonQuestBook : EventQuestBook
{
    public static SeasonQuestBook Festival { get; } = new();

    public override EventProgress Progress => DBHelper.GetSeasonEventData();

    public override IEnumerable<EventDailyQuestRow> Rows => DBHelper.GetListDBSeasonEventDailyQuest();

    public override string Prefix => "season_event";

    public override bool SkipsByAd => GameConfigManager.instance.CF_SEASON_EVENT_EASY_QUEST_SKIP_AD;

    public override Deed AdDeed => Deed.WatchFestivalQuestAd;

    protected override LanguageCategory Texts => LanguageCategory.SeasonEvent;

    public override void CheckNewDay() => DBHelper.CheckDailyLoginSeasonEvent();
}
