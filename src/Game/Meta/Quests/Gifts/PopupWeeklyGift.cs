using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The week's gifts as seven cards. Today's can be claimed, and doubled by an ad.</summary>
public sealed class PopupWeeklyGift : SingletonPopup<PopupWeeklyGift>
{
    [Child] WeeklyGiftItem[] listGiftItems = [];
    [Child] Button btnReceive = null!;
    [Child] SceneObject btnWatchAd = null!;

    public void ShowDetail() => CheckAndShow(isForceShow: true);

    /// <summary>Shows it when today's gift waits, which it answers, or when it is forced; else closes it.</summary>
    public bool CheckAndShow(bool isForceShow)
    {
        WeeklyGiftUtils.CheckNewDay();
        RandomItemCache.getInstance().UpdateMaxLevel();
        bool waits = WeeklyGiftUtils.Waiting is not null;
        if (waits || isForceShow && WeeklyGiftUtils.CanShowWeeklyGift())
        {
            Show();
            UpdateItem();
        }
        else RemovePopup();
        return waits;
    }

    public void ClickReceive(bool x2)
    {
        if (WeeklyGiftUtils.Waiting is not { } gift)
        {
            RemovePopup();
            return;
        }

        new Sale(() => x2 ? Price.Ad("daily_gift_x2") : Price.Free, async _ => await APIHelper.ClaimDailyGift(gift, x2))
        {
            Changed = UpdateItem,
            Done = () =>
            {
                QLGameLog.LogEvent(QLGameLogCode.receive_weekly_gift, ("day", gift.day), ("type", gift.type));
                instance?.CheckAndShow(isForceShow: false);
            },
        }.Start(this);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_NEW_DAY, ShowDetail);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateItem);
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        Messages.Post(GameEvent.EVENT_CLOSE_WEEKLY_GIFT);
    }

    void UpdateItem()
    {
        var gifts = WeeklyGiftUtils.Gifts;
        foreach (var (position, card) in listGiftItems.Index())
        {
            card.Object.SetActive(position < gifts.Count);
            if (position < gifts.Count) card.SetUp(gifts[position], position, WeeklyGiftUtils.DayIndex);
        }

        SetImgReceive(WeeklyGiftUtils.Waiting is not null);
    }

    void SetImgReceive(bool active)
    {
        btnReceive.Look = active ? "claim" : "calm";
        btnReceive.Caption?.Term = active ? "Common/claim" : "Common/ok";
        btnWatchAd.SetActive(active && MyFirebase.GetRemoteConfigInt(MyFirebase.DAILY_GIFT_X2) > 0);
    }
}
