using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The tab of the day's quests.</summary>
public sealed class DailyQuestPanel : QuestChestPanel
{
    protected override QuestBook Book => QuestBook.Daily;

    protected override string Prefix => "daily_quest";

    protected override CountType Token => CountType.DailyQuestToken;

    protected override double SecondsLeft() => DBHelper.GetDailyQuestTimeRemainInSeconds();

    protected override void AfterChest(BaseRewardData reward)
    {
        const string Place = WatchAdRewardUtils.WATCH_AD_REWARD_DAILY_MISSION;
        if (WatchAdRewardUtils.CheckReward(Place, reward.gold, reward.ruby) is { } bonus) WatchAdRewardUtils.AskWatchAdReward(Place, bonus);
    }
}
