using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Talents;

namespace Gildrun.Battle.Modes;

/// <summary>A world of the story.</summary>
public sealed class StoryRules : ModeRules
{
    public override bool PlaysStoryWorld => true;

    public override bool AllowsEmergencyBlessings => true;

    public override bool OffersMoreGold => true;

    public override bool TemptsNearEnd => true;

    public override int MaxReviveCount => Tuning.CF_SAVE_ME_STORYMODE_MAX;

    public override void RecordRun(bool isWin)
    {
        DailyQuestUtils.RecordAddDailyQuest(DailyQuestVariable.PlayMainChapter, 1);
        GameAchievementUltis.RecordAddGameAchievement(GameAchievementVariable.PlayMainChapter, 1);
        WeeklyQuestUtils.RecordAddWeeklyQuest(WeeklyQuestVariable.PlayMainChapter, 1);
        SeasonEventUtils.RecordAddQuestScore(SeasonEventQuestType.PlayMainChapter, 1);
        SeasonEventUtils.RecordEventDeed(SeasonEventDailyQuestType.PlayMainChapter);
        UpgradeUtils.IncreasePlayModeCount(1);
        if (isWin) Challenge7DaysUtil.RecordCompleteWorld(RunData.m_CurWorld);
    }

    public override void AddPrize(OfferData reward, int world, bool isWin) => RunReward.AddWorldReward(reward, world, isWin);

    public override void OnLost() => UserData.SaveCurWorldID(RunData.m_CurWorld, reCalcUserSegment: true);
}
