using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One card of the week's gifts: received, missed, left until the end, today's or still locked.</summary>
public sealed class WeeklyGiftItem : Component
{
    [Child] Label txtDayIndex = null!;
    [Child] Image icon = null!;
    [Child] Label txtGold = null!;
    [Child] Label txtRuby = null!;
    [Child] SceneObject check_received = null!;
    [Child] SceneObject icon_lock = null!;
    [Child] SceneObject hightlight_today = null!;

    public void SetUp(DBDailyGift gift, int position, int today)
    {
        bool isReceived = WeeklyGiftUtils.HasCheck(gift.day);
        bool isLeft = position < today && WeeklyGiftUtils.IsOpen(gift.day);
        bool isGone = isReceived || position < today && !isLeft;
        Object.GetOrAdd<Image>().Picture = ClaimStates.Of(position == today, isGone).Ground();
        if (position == today) txtDayIndex.Term = "DailyReward/today";
        else if (isLeft) txtDayIndex.Term = "DailyReward/at_the_end";
        else txtDayIndex.SetTerm("DailyReward/day_number", gift.day + 1);
        icon.Picture = GameUtils.LoadImage($"Images/DailyReward/img_reward_day{position + 1}");
        icon.Grey = isGone ? 1 : 0;
        check_received.SetActive(isReceived);
        icon_lock.SetActive(position > today);
        hightlight_today.SetActive(position == today && !isReceived);
        UpdateItemList(gift);
    }

    void UpdateItemList(DBDailyGift gift)
    {
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(gift.rewards);
        ShowAmount(txtGold, bundle.gold);
        ShowAmount(txtRuby, bundle.ruby);
    }

    static void ShowAmount(Label label, long amount)
    {
        label.Object.SetActive(amount > 0);
        label.Text = AbbrevationUtils.AbbreviateNumber(amount);
    }
}
