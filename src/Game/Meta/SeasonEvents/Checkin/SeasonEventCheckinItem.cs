/*
 * Draws one day of the check-in calendar from the player's stored state and wires its clicks.
 * SetReward sorts the day into claimed, today, missed or still to come, and the look and the click
 * follow from that. Today's cell claims through Claiming, a missed day sells a catch-up on a
 * button of its own, and the click otherwise goes to the reward sign. Claim and catch-up both
 * carry the caller's onClaimed, so the cell never redraws itself.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>One day of the guest book: to come, here, claimed, or missed and still to be had.</summary>
[Requires(typeof(Button))]
public sealed class SeasonEventCheckinItem : Component
{
    const int DaysOfWeek = 7;
    const float UsualHeight = -4, RoomAboveButton = 0.62f;

    static readonly Vector2 s_AboveButton = new(-30, 14);

    static readonly Color s_Sunday = new(1, 0.92f, 0.45f), s_Today = new(0.72f, 1, 0.5f);

    [Child] Label txtDay = null!;
    [Child] RewardSign itemReward = null!;
    [Child] Label m_AmountMissed = null!;
    [Child] SceneObject m_Hightlight = null!;
    [Child] SceneObject m_ClaimedPanel = null!;
    [Child] PriceButton m_RecheckPanel = null!;

    public void SetReward(DBSeasonEventCheckin row, Action onClaimed)
    {
        var state = SeasonEventUtils.GetSeasonEventUserData();
        // At most one of the three flags is true. With last_day_login 5 and only day 3 unclaimed
        // before it, day 3 is missed, day 5 is today, and day 6 has none set.
        bool isClaimed = state.list_claimed_checkin_daily.Contains(row.day);
        bool isToday = !isClaimed && row.day == state.last_day_login;
        bool isMissed = !isClaimed && row.day < state.last_day_login;
        txtDay.SetTerm(isToday ? "SeasonEvent/today" : "DailyReward/day_number", row.day);
        itemReward.Show(row.rewards);
        itemReward.ShowsAmount = !isMissed;
        // The sign is shrunk for a missed day, so its amount is switched off there and written
        // here at full size.
        m_AmountMissed.Text = isMissed ? itemReward.Amount : "";
        itemReward.Object.GetOrAdd<Group>().Grey = isClaimed ? 1 : 0;
        itemReward.Object.LocalScale = new Vector2(isMissed ? RoomAboveButton : 1);
        itemReward.Object.LocalPosition = isMissed ? s_AboveButton : new Vector2(0, UsualHeight);
        m_Hightlight.SetActive(isToday);
        m_ClaimedPanel.SetActive(isClaimed);
        m_RecheckPanel.SetActive(isMissed);
        if (isMissed) m_RecheckPanel.Sell(CatchUp(row, onClaimed));

        var button = Object.GetOrAdd<Button>();
        button.Image.Picture = ClaimStates.Of(isToday, isClaimed).Ground();
        // The order decides: claimed beats the seventh-day tint, which beats today's. An unclaimed
        // day 14 is s_Sunday even when it is today.
        button.Image.Color = isClaimed ? Color.White : row.day % DaysOfWeek == 0 ? s_Sunday : isToday ? s_Today : Color.White;
        button.ComesFirst = isToday;
        button.Tells = !isToday;
        button.Ground = m_Hightlight.Get<Rect>();
        button.Click = isToday
            ? () => Claiming.Start(this, () => OfflineLogic.ClaimSeasonEventCheckin(row), onClaimed)
            : itemReward.ClickRewards;
    }

    static Sale CatchUp(DBSeasonEventCheckin row, Action onClaimed)
    {
        // Read once for both lambdas, so the price asked and the watchedAd flag cannot disagree
        // within one sale.
        bool isForAd = GameConfigManager.instance.CF_SEASON_EVENT_RECHECKIN_AD;
        return new Sale(
            () => isForAd ? Price.Ad("recheckin_season_event") : Price.Ruby(OfflineLogic.RecheckPrice),
            _ => OfflineLogic.RecheckSeasonEvent(row, watchedAd: isForAd))
        {
            Name = Texts.Of("SeasonEvent/day_missed", row.day),
            Changed = onClaimed,
        };
    }
}
