/*
 * Shows the tasks of the pass in two lists with a countdown for each. OnEnable subscribes, loads
 * the player's season, returns to the top and then reveals a task that can be claimed. A pass
 * update repeats the load and the reveal, a language change only the load. Both countdowns hand
 * over to PopupBattlePass.CatchUp when they end.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The drawn tasks and those of the season, each list with the time until it has more; or word that the pass is full.</summary>
[Requires(typeof(ScrollView))]
public sealed class PanelBPMission : Component
{
    [Child] Label m_Full = null!;
    [Child] SceneObject[] m_Heads = [];
    [Child] Label m_Held = null!;
    [Child] Layout listDailyMission = null!;
    [Child] Layout listSeasonMission = null!;
    [Child] TimeLeft txtTimeDaily = null!;
    [Child] TimeLeft txtTimeSeason = null!;

    int currentSeason;

    public void LoadMissions(int season)
    {
        // Set first, because the lists and the season countdown below read it.
        currentSeason = season;
        m_Full.SetActive(BattlePassUtils.IsFull);
        foreach (var head in m_Heads) head.SetActive(!BattlePassUtils.IsFull);
        LoadMissionType(BattlePassUtils.Daily, listDailyMission);
        LoadMissionType(BattlePassUtils.Season, listSeasonMission);
        UpdateTaskDaily();
        UpdateTaskSeason();
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.BP_UPDATE_NOTI, () =>
        {
            LoadMissions(DBHelper.State.bp_season);
            LeadToFinished();
        });
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, () => LoadMissions(currentSeason));
        LoadMissions(DBHelper.State.bp_season);
        Object.GetOrAdd<ScrollView>().Scrolled = Vector2.Zero;
        LeadToFinished();
    }

    protected override void OnDisable() => Messages.Remove(this);

    /// <summary>
    /// A full pass gets empty lists, and the m_Full label shows instead.
    /// </summary>
    void LoadMissionType(string type, Layout holder) =>
        holder.SetItems(
            BattlePassUtils.IsFull ? [] : DBHelper.GetListBPTask(currentSeason, type),
            (BPTaskItem cell, DBBattlePassTask task) => cell.SetTask(task));

    // A finished task far down the list would hold back the next draw unseen.
    void LeadToFinished() => Later.Call(0, () =>
    {
        // Relies on LoadMissions having run, since SetTask is what sets CanClaim; the first such
        // cell is revealed.
        if (Object.GetAllInChildren<BPTaskItem>().Find(cell => cell.CanClaim) is { } finished)
            Object.GetOrAdd<ScrollView>().Reveal(finished.Object.GetOrAdd<Rect>());
    }, Object);

    void UpdateTaskDaily()
    {
        var frame = BattlePassUtils.IsCurrent ? BattlePassUtils.GetDailyFrame() : null;
        // The countdown shows only while the stored draw belongs to the present hours. If the
        // hours have moved on but the draw has not, m_Held shows instead. Neither shows for an
        // older season's pass or a draw that lasts for ever.
        bool counts = frame is not null && frame.Value.Name == DBHelper.State.bp_daily_frame;
        txtTimeDaily.SetActive(counts);
        m_Held.SetActive(frame is not null && !counts);
        if (frame is { End: var end }) txtTimeDaily.Count(() => (end - Clock.UtcNow).TotalSeconds, PopupBattlePass.CatchUp);
    }

    void UpdateTaskSeason()
    {
        // The locked task that opens soonest. With tasks at 3, 7 and 14 days and five days gone,
        // it is the one at 7; null once all are open.
        var next = DBHelper.GetListBPTask(currentSeason, BattlePassUtils.Season)
            .Where(task => !BattlePassUtils.CanUnlockTask(task))
            .MinBy(task => task.dul);
        txtTimeSeason.SetActive(next is not null);
        if (next is not null) txtTimeSeason.Count(() => BattlePassUtils.GetSecondsToUnlock(next), PopupBattlePass.CatchUp);
    }
}
