using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The login calendar: a gift for each day of this week on which the player came, and a chest for every second of ten.</summary>
public sealed class PopupDailyReward : SingletonPopup<PopupDailyReward>
{
    [Child] TimeLeft txtTime = null!;
    [Child] MilestoneTrack listDailyRewardChests = null!;
    [Child] Layout listDailyRewardItem = null!;
    [Child] Button btnWeeklyGift = null!;
    [Child] CountBadge m_WeeklyBadge = null!;

    public override void Show()
    {
        base.Show();
        SelfOpeningDoors.NoteGiftSeen();
        txtTime.Count(DBHelper.GetDailyQuestTimeRemainInSeconds);
        UpdateUI();
    }

    public void ClickWeeklyGift() => PopupWeeklyGift.getInstance().ShowDetail();

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_NEW_DAY, UpdateUI);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateUI);
        Messages.Observe(this, GameEvent.EVENT_CLOSE_WEEKLY_GIFT, UpdateUI);
    }

    protected override void OnDisable() => Messages.Remove(this);

    void UpdateUI()
    {
        DailyRewardDoor.CheckStatusFeature_DailyReward();
        UpdateChest();
        UpdateItemReward();
        bool waits = WeeklyGiftUtils.Waiting is not null;
        btnWeeklyGift.Object.SetActive(WeeklyGiftUtils.CanShowWeeklyGift());
        btnWeeklyGift.Tells = !waits;
        m_WeeklyBadge.SetCalling(waits);
    }

    void UpdateChest()
    {
        var days = DBHelper.GetDailyRewardChestDays();
        int daysApart = days[1] - days[0];
        listDailyRewardChests.Show(DBHelper.GetCurrentDailyRewardDay(), days.Select(ChestOf), from: days[0] - daysApart);
    }

    void UpdateItemReward() => listDailyRewardItem.SetItems(
        Enumerable.Range(DBHelper.GetDailyRewardWeekStart(), DBHelper.DaysInWeek),
        (DailyRewardItem cell, int day) => cell.SetDailyReward(day, OnClickClaimDailyReward));

    TrackGoal ChestOf(int day)
    {
        var rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(DBHelper.GetDBDailyRewardChestByDay(day)?.rewards);
        return new(day, rewards, DBHelper.IsDailyRewardChestClaimed(day), () => OnClickClaimChest(day)) { Words = "DailyReward/days_goal" };
    }

    // Each kind of claim is logged under the other's name, and those who read the log count on that.
    void OnClickClaimDailyReward(int day) =>
        Claim(async _ => await APIHelper.ClaimDailyReward(day), QLGameLogCode.daily_reward_claim_chest);

    void OnClickClaimChest(int day) => Claim(async _ => await APIHelper.ClaimDailyRewardChest(day), QLGameLogCode.daily_reward_claim_daily);

    void Claim(Func<PurchaseItemData?, Task<BaseResponse?>> rule, string eventName) =>
        new Sale(() => Price.Free, rule) { Changed = UpdateUI, Done = () => DailyRewardDoor.LogDay(eventName) }.Start(this);
}
