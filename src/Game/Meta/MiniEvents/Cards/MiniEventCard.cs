using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>A small game on the events' page. It stays away until its feature is open, and while its event rests.</summary>
public abstract class MiniEventCard(MiniEventType type) : EventCard
{
    const float ToastSeconds = 2;

    [Child] TimeLeft txtTimeLeft = null!;
    [Child] ItemReward itemReward = null!;
    [Child] CountBadge m_Badge = null!;

    public override DailyEventCategory? Category => Enums.Named($"{type}", DailyEventCategory.Monopoly);

    /// <summary>Without the server's time it stands there for who wants to play, and a press asks for the time.</summary>
    public override bool IsOffered => MiniEventUtils.Attend(type)
        || !IsTimeKnown && GameFeaturesUtils.IsUnlockedFeature(MiniEventUtils.GetFeature(type)) && MiniEventUtils.CheckCanReopenMiniEvent(type);

    /// <summary>What the log calls its opening.</summary>
    protected abstract string OpenEvent { get; }

    /// <summary>Whether something waits on its page.</summary>
    protected virtual bool Calls => MiniEventUtils.Calls(type);

    static bool IsTimeKnown => MyTimeManager.getInstance().GetTimeNow().isServerTime;

    public override void UpdateUI()
    {
        m_Badge.SetCalling(Calls);
        if (MainPrize is { } prize) itemReward.SetData(prize);
        if (IsTimeKnown)
        {
            txtTimeLeft.Count(() => MiniEventUtils.GetSecondsLeft(type));
            return;
        }
        txtTimeLeft.Stop();
        txtTimeLeft.Label.Text = "?";
    }

    public void OnClickPlay() => Play().Forget("Opening a small game");

    public void OnClickRanking()
    {
        if (MyUtils.CheckInternet()) PopupMiniEventLeaderboard.getInstance().Show(type);
        else Toast.ShowNoInternet();
    }

    protected abstract void ShowPage();

    /// <summary>The first reward of the last chest.</summary>
    protected virtual ItemRewardDataConfig? MainPrize =>
        MiniEventUtils.GetProgressRewards(type) is [.., { rewards: [var first, ..] }] ? first.Clone() : null;

    async Task Play()
    {
        if (await ServerClock.IsKnown(static () => Toast.ShowNoInternet()) && IsLive) OpenPage();
    }

    void OpenPage()
    {
        if (!MiniEventUtils.Attend(type))
        {
            Toast.Show(Texts.Of("DailyEvent/event_ended"), ToastSeconds);
            return;
        }
        QLGameLog.LogEvent(OpenEvent);
        SceneHome.GoFromPopup(ShowPage);
    }
}
