using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>The day's quests of one of the small games.</summary>
public sealed class MiniEventQuestBook : EventQuestBook
{
    static readonly Dictionary<MiniEventType, MiniEventQuestBook> s_All =
        MiniEventUtils.Games.ToDictionary(type => type, type => new MiniEventQuestBook(type));

    readonly MiniEventType m_Type;

    MiniEventQuestBook(MiniEventType type) => m_Type = type;

    public override EventProgress Progress => MiniEventUtils.GetRecord(m_Type) ?? new MiniEventData();

    public override IEnumerable<EventDailyQuestRow> Rows =>
        DBHelper.GetListDBMiniEventDailyQuest(MiniEventUtils.GetMiniEventNameCode(m_Type));

    public override string Prefix => "mini_event";

    public override bool SkipsByAd => GameConfigManager.instance.CF_MINI_EVENT_EASY_QUEST_SKIP_AD;

    public override int Refusal => MiniEventUtils.CheckMiniEventAvailable(m_Type) ? ErrorCode.NONE : ErrorCode.MINI_EVENT_END;

    public override Deed AdDeed => Deed.WatchMiniEventQuestAd;

    protected override LanguageCategory Texts => LanguageCategory.MiniEvent;

    public static MiniEventQuestBook Of(MiniEventType type) => s_All[type];

    public override void CheckNewDay() => DBHelper.CheckDailyLoginMiniEvent(m_Type);
}
