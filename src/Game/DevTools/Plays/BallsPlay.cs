using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The ball game. The bot looks where a few angles lead before each volley; with --still it shoots straight up.</summary>
public sealed class BallsPlay() : MiniGamePlay<PopupBounceWick>(MiniEventType.BounceWick)
{
    const int MostPlays = 1000;

    readonly List<BouncewickResult> m_Results = [];
    readonly List<double> m_Seconds = [];
    BallBot? m_Bot;
    double m_PageMilliseconds;
    float m_Began;
    long m_Allocated, m_Garbage, m_Frames;

    protected override string Kind => $"balls:PLAYS {InputOption}";

    static BouncewickGameController Game => PopupBounceWick.getInstance().Panel.bouncewickGameController;

    protected override void GiveTokens()
    {
        DBHelper.State.mini_event_bouncewick_data.mini_event_bouncewick_token = Number(1, MostPlays);
        DBHelper.SaveGameData();

        // He knows the game already: else its guide would lie over the page.
        UserData.SetDataInt(PopupBounceWick.SeenKey, 1);
        PopupManager.Shown += popup => MeasurePage(popup).Forget("Measuring the page");
    }

    protected override bool HasPlayed()
    {
        if (Game.CurrentState == BouncewickGameState.BattlePhase && m_Allocated > 0) Measure(GC.GetAllocatedBytesForCurrentThread() - m_Allocated);
        if (m_Results.Count >= Number(1, MostPlays)) return true;
        if ((m_Bot ??= MakeBot()).Act()) m_Began = Clock.Time;

        // What the bot makes is not the game's.
        m_Allocated = GC.GetAllocatedBytesForCurrentThread();
        return false;
    }

    protected override void Report(LastLine line)
    {
        line["rounds"] = m_Results.Select(result => Math.Min(result.Level, BouncewickGameConstants.BOSS_ROUND)).ToArray();
        line["boss_beaten"] = m_Results.Count(result => result.IsBossBeaten);
        line["kills"] = m_Results.Select(result => result.Kills).ToArray();
        line["seconds"] = m_Seconds;
        line["longest_volley_seconds"] = Math.Round(m_Results.Select(result => result.LongestVolleySeconds).DefaultIfEmpty().Max(), 1);
        line["garbage_bytes_per_frame"] = m_Garbage / Math.Max(1, m_Frames);
        line["page_ms"] = Math.Round(m_PageMilliseconds);
    }

    BallBot MakeBot()
    {
        Game.Ended += result =>
        {
            m_Results.Add(result);
            m_Seconds.Add(Math.Round(Clock.Time - m_Began));
        };
        return new BallBot(PopupBounceWick.getInstance().Panel, Input, aims: !Arguments.Has("still"));
    }

    void Measure(long garbage)
    {
        m_Frames++;
        m_Garbage += garbage;
    }

    // A frame's figure is there when it has ended.
    async Task MeasurePage(Popup popup)
    {
        if (popup is not PopupBounceWick) return;
        long frame = Clock.Frame;
        await Later.Until(() => Clock.Frame > frame);
        m_PageMilliseconds = Stage.UpdateMilliseconds;
    }
}
