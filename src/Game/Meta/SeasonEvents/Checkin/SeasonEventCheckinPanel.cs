/*
 * Fills the check-in tab: a cell for each configured day, a milestone bar over the claimed days,
 * and a countdown to the next day. Show starts the countdown and plays the entrance once, while
 * UpdateUI draws everything from the config and the player's stored state. Daily claims, catch-ups
 * and milestone claims are all given UpdateUI as their callback, and no claim state is kept in the
 * panel between draws.
 */
using System.Numerics;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The tab of the guest book: a cell for each day, and a bar that pays for the days that were claimed.</summary>
public sealed class SeasonEventCheckinPanel : SeasonEventPanel
{
    const float Apart = 0.02f, PopSeconds = 0.25f;

    [Child] Label txtCurrentCheckinSum = null!;
    [Child] MilestoneTrack checkinProgress = null!;
    [Child] Grid dailyCheckinHolder = null!;
    [Child] Row m_LastDays = null!;
    [Child] TimeLeft m_Midnight = null!;

    bool m_HasAppeared;

    public override void Show()
    {
        base.Show();
        m_Midnight.UntilNextDay();
        // The entrance runs once per panel instance. IAppear takes the cells that exist when it
        // starts, so it has to follow base.Show().
        if (m_HasAppeared) return;

        m_HasAppeared = true;
        Run(IAppear());
    }

    public override void UpdateUI()
    {
        string? code = SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode;
        var days = DBHelper.GetListDBSeasonEventCheckinDaily(code);
        int claimed = State.list_claimed_checkin_daily.Count;
        // The inner Max keeps the upper bound at 1 or more, as Math.Clamp throws when the minimum
        // exceeds the maximum. With 7 days, login day 9 shows as 7; with no days it shows 1 of 0.
        txtCurrentCheckinSum.SetTerm("SeasonEvent/day_of", Math.Clamp(State.last_day_login, 1, Math.Max(1, days.Count)), days.Count);
        bool isTodayFree = days.Exists(day => day.day == State.last_day_login && !State.list_claimed_checkin_daily.Contains(day.day));
        m_Midnight.Words = isTodayFree ? "SeasonEvent/free_for" : "";
        checkinProgress.Show(claimed, DBHelper.GetListDBSeasonEventCheckinSum(code).ConvertAll(GoalOf));

        // The last line is filled by its last day.
        int inFullLines = days.Count / dailyCheckinHolder.Columns * dailyCheckinHolder.Columns;
        // Integer division drops the rest: 30 days in 7 columns put 28 here and the last two in
        // m_LastDays.
        Fill(dailyCheckinHolder, days.Take(inFullLines));
        // When the days fill the grid exactly, this row is empty and the null-conditional
        // assignment does nothing.
        Fill(m_LastDays, days.Skip(inFullLines)).LastOrDefault()?.Object.GetOrAdd<Rect>().Grow = 1;
        Hub.UpdateCurrency();

        List<SeasonEventCheckinItem> Fill(Layout line, IEnumerable<DBSeasonEventCheckin> of) =>
            line.SetItems(of, (SeasonEventCheckinItem cell, DBSeasonEventCheckin day) => cell.SetReward(day, UpdateUI));
    }

    static SeasonEventData State => SeasonEventUtils.GetSeasonEventUserData();

    /// <summary>
    /// Here row.day is a number of claimed days, not a day of the calendar, since the bar is given
    /// the claimed count.
    /// </summary>
    TrackGoal GoalOf(DBSeasonEventCheckin row) => new(
        row.day, ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), State.list_claimed_checkin_sum.Contains(row.day),
        () => OnClickClaimSumReward(row))
    { ShowsReward = true, Words = "SeasonEvent/days_claimed" };

    void OnClickClaimSumReward(DBSeasonEventCheckin row) =>
        Claiming.Start(this, () => OfflineLogic.ClaimSeasonEventCheckinSum(row), UpdateUI);

    IEnumerator<Wait> IAppear()
    {
        List<SceneObject> cells = [.. dailyCheckinHolder.Object.Children.Concat(m_LastDays.Object.Children).Where(cell => cell.ActiveSelf)];
        // All cells are hidden before the first wait, or later ones would stand at full size until
        // their turn.
        cells.ForEach(cell => cell.Scale = Vector2.Zero);
        foreach (var cell in cells)
        {
            cell.ScaleTo(1, PopSeconds).InRealTime();
            yield return Wait.RealSeconds(Apart);
        }
    }
}
