using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The first week: a tab of quests for each day, and one bar of milestones for all of their tokens.</summary>
public sealed class Popup7DaysChallenge : SingletonPopup<Popup7DaysChallenge>
{
    const int TestTokens = 100;

    [Child] TimeLeft txtTimeRemain = null!;
    [Child] MilestoneTrack challengeBar = null!;
    [Child] Layout listDaytab = null!;
    [Child] RecyclingList challengeQuestHolder = null!;
    [Child] SceneObject m_BtnTest = null!;

    readonly SteadyRows<Challenge7DaysModel> m_Quests;

    public Popup7DaysChallenge() => m_Quests = new(QuestsInOrder);

    /// <summary>The chosen day; today when it opens.</summary>
    public int current_day_tab { get; private set; }

    public override Action Return
    {
        get
        {
            int day = current_day_tab;
            return () => Open().OnClickDayTab(day);
        }
    }

    public override void Show()
    {
        base.Show();
        Challenge7DaysUtil.LoadConfigStatic();
        current_day_tab = DBHelper.GetCurrentDayChallenge();
        txtTimeRemain.Count(DBHelper.GetChallengeTimeRemainInSeconds, atZero: RemovePopup);
        m_BtnTest.SetActive(Constants.TEST_MODE);
        CountFXManager.getInstance().SetTargetTransform(challengeBar.Token.Rect, CountType.BeginnerChallengeToken);
        GoOn();
    }

    public void OnClickDayTab(int day)
    {
        if (!Challenge7DaysUtil.IsDayOpen(day))
        {
            Toast.Show(Texts.Of("BeginnerChallenge/day_locked"));
            return;
        }
        current_day_tab = day;
        GoOn();
        challengeQuestHolder.ScrollTo(0);
    }

    /// <summary>For testers.</summary>
    public void AddChallengePoint() =>
        Claiming.Start(this, () => OfflineLogic.Grant(new OfferData { challenge_token = TestTokens }, "test"), UpdateProgress);

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_NEW_DAY, OnNewDay);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateProgress);
    }

    protected override void OnDisable() => Messages.Remove(this);

    void OnNewDay()
    {
        Challenge7DaysUtil.LoadConfigStatic();
        current_day_tab = Math.Min(current_day_tab, DBHelper.GetCurrentDayChallenge());
        GoOn();
    }

    /// <summary>Brings on top what can be claimed.</summary>
    void GoOn()
    {
        m_Quests.Renew();
        UpdateProgress();
    }

    void UpdateProgress()
    {
        var byDay = Challenge7DaysUtil.Quests.ToLookup(quest => quest.day);
        challengeBar.Show(Challenge7DaysUtil.Tokens, Challenge7DaysUtil.Milestones.Select(GoalOf));
        listDaytab.SetItems(Enumerable.Range(1, DBHelper.ChallengeDays), (ChallengeDayTab tab, int day) =>
            tab.SetDay(day, [.. byDay[day]], isChosen: day == current_day_tab, OnClickDayTab));
        challengeQuestHolder.SetItems(m_Quests.All, (QuestCell cell, Challenge7DaysModel quest) => cell.Show(LineOf(quest)));
    }

    IEnumerable<Challenge7DaysModel> QuestsInOrder()
    {
        var today = Challenge7DaysUtil.Quests.Where(quest => quest.day == current_day_tab);
        return QuestLine.InOrder(today.OrderByDescending(quest => (float)PointOf(quest) / quest.quest_goal), LineOf);
    }

    static int PointOf(Challenge7DaysModel quest) => DBHelper.GetChallengeQuestPoint(quest.quest_type);

    TrackGoal GoalOf(Challenge7DaysRewardModel milestone) => new(
        milestone.token,
        Challenge7DaysUtil.GetRewardOffer(milestone),
        DBHelper.IsChallengeRewardClaim(milestone.index),
        () => OnClickClaimChallengeReward(milestone))
    {
        ShowsReward = milestone.show_reward == 1,
    };

    void OnClickClaimChallengeReward(Challenge7DaysRewardModel milestone) =>
        Claiming.Start(this, () => OfflineLogic.ClaimChallengeReward(milestone), UpdateProgress);

    QuestLine LineOf(Challenge7DaysModel quest)
    {
        string term = "BeginnerChallenge/beginner_challenge_desc_" + $"{quest.quest_type}".ToLowerInvariant();
        string words = QuestSign.Words(term, quest.quest_goal);
        var sign = QuestSign.Of(quest.quest_type);
        return new QuestLine(words, PointOf(quest), quest.quest_goal, Challenge7DaysUtil.IsClaimed(quest))
        {
            Icon = sign.Icon,
            Go = sign.Way,
            Claim = place => Claiming.StartFrom(place, this, () => OfflineLogic.ClaimChallengeQuest(quest), UpdateProgress),
            Again = Challenge7DaysUtil.CanReclaim(quest) ? AgainByAd(quest) : null,
        }.Paying(quest.rewards);
    }

    Sale AgainByAd(Challenge7DaysModel quest) =>
        new(() => Price.Ad("beginner_challenge_quest_reclaim_ad"), _ => OfflineLogic.ReClaimChallengeQuest(quest)) { Changed = UpdateProgress };
}
