using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>"Go" on every quest there is.</summary>
public sealed class QuestWayTests : HomeTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(20)]
    public void EachGoOpensAPlaceOrSaysWhenThatOpens(int world)
    {
        if (world > 1) Await(new Reach(world).Give(), 120);
        FestivalStage.Open();
        GoHome();
        Assert.Empty(Ways().Where(way => !Leads(way.Go)).Select(way => way.Quest));
    }

    static IEnumerable<(string Quest, Action Go)> Ways()
    {
        var lists = ((QuestBook[])[QuestBook.Daily, QuestBook.Weekly, QuestBook.Achievements])
            .SelectMany(book => book.Quests).Select(quest => (quest.variable, QuestSign.Of(quest.variable)));
        var firstWeek = Challenge7DaysUtil.Quests.Select(quest => ($"{quest.quest_type}", QuestSign.Of(quest.quest_type)));
        var events = Enum.GetNames<SeasonEventDailyQuestType>().Select(deed => (deed, EventDeeds.Of(deed)));
        foreach (var (quest, sign) in lists.Concat(firstWeek).Concat(events).Distinct())
        {
            if (sign.Way is { } go) yield return (quest, go);
        }
        foreach (var mission in Enum.GetValues<SeasonEventQuestType>())
        {
            yield return ($"mission {mission}", () => PopupSeasonEventSpin.getInstance().OnClickQuestGoto(mission));
        }
    }

    // From two tabs, since one of them may be the place itself.
    static bool Leads(Action go) => LeadsFrom(SceneHome.HomeSubScreen.Battle, go) || LeadsFrom(SceneHome.HomeSubScreen.Talent, go);

    static bool LeadsFrom(SceneHome.HomeSubScreen tab, Action go)
    {
        Hub.OpenTab(tab);
        PopupDailyQuest.Open();
        Seconds(0.7f);
        go();
        Seconds(0.7f);
        string vague = Texts.Of("Tutorial/feature_not_unlock", "");
        bool saysWhen = Toast.instance is { } toast && !toast.Text.EndsWith(vague, StringComparison.Ordinal);
        bool leads = PopupManager.Top is not null || Hub.m_CurHomeSubScreen != tab || saysWhen;
        Toast.instance?.RemovePopup();
        TurnOffersAway();
        return leads;
    }
}
