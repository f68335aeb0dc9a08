using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>A kind of <c>play</c> that is one battle, from its launcher to its result.</summary>
public abstract class BattlePlay : PlaySwitch
{
    const float LongestLaunch = 60;

    /// <summary>Frames before this one of the run still pay for code that runs for the first time.</summary>
    const int WarmUpFrames = 600;

    readonly List<BattleExtra> m_Extras = Kinds.Of<BattleExtra>();
    readonly Timings m_Update = new(expected: 60_000);
    readonly List<string> m_PopupFrames = [];
    bool m_Won;
    long m_Garbage;
    int m_MostEnemies;
    float m_GameSeconds;

    protected static GameDataManager RunData => GameDataManager.getInstance();

    protected override string SharedOptions =>
        $"{base.SharedOptions} [--seconds N] [--load]{string.Concat(m_Extras.Select(extra => $" {extra.Options}".TrimEnd()))}";

    /// <summary>The bot gives up after so many real seconds.</summary>
    protected virtual float LongestRun => 30 * 60;

    /// <summary>Whether the run has come to its end.</summary>
    protected virtual bool IsOver => UIMissionComplete.IsOpen;

    bool IsTimeUp => m_GameSeconds >= Arguments.Number("seconds", float.PositiveInfinity);

    /// <summary>Gives the player what this kind needs, before the command line's hero and gear go on top.</summary>
    protected virtual Task Prepare() => Task.CompletedTask;

    /// <summary>Starts the battle the player's way.</summary>
    protected abstract Task Launch();

    /// <summary>For the battles that start from the hub.</summary>
    protected static async Task<SceneHome> OpenHome()
    {
        SceneHome.Open(nameof(BattlePlay));
        await Later.Until(() => SceneHome.instance is not null).Within(LongestLaunch);
        return SceneHome.instance ?? throw new InvalidOperationException("The hub does not open");
    }

    /// <summary>Called once, in the first frame in which the rounds run.</summary>
    protected virtual void OnRoundsStarted(InGameBase battle) { }

    /// <summary>Called in every frame in which the rounds run.</summary>
    protected virtual void OnFrame(InGameBase battle) { }

    /// <summary>Adds this kind's own fields.</summary>
    protected virtual void Report(LastLine line) { }

    /// <summary>Adds what the server has to say about it.</summary>
    protected virtual Task ReportOutcome(LastLine line) => Task.CompletedTask;

    protected sealed override async Task<bool> Play(LastLine line)
    {
        Stage.Meter = () => WorkClock.Milliseconds;
        await Prepare();
        m_Extras.ForEach(extra => extra.Prepare(Arguments));
        await Launch();
        await Later.Until(() => InGameManager.Hero is not null).Within(LongestLaunch);
        if (InGameManager.Hero is null) throw new InvalidOperationException($"No battle has begun; the player is at {Tour.Place}");

        m_Extras.ForEach(extra => extra.Begin());
        await Watch(Arguments.Has("bot") ? new Bot { StandsStill = Arguments.Has("still") } : null);
        ReportRun(line);
        m_Extras.ForEach(extra => extra.Report(line));
        Report(line);
        await ReportOutcome(line);
        if (Arguments.Has("load")) ReportLoad(line);
        return IsOver || IsTimeUp || EndAsStuck(line);
    }

    async Task Watch(Bot? bot)
    {
        Messages.Observe(this, NotificationKey.OnMissionComplete, () => m_Won = true);
        PopupManager.Shown += popup => MeasureOpening(popup).Forget("Measuring a popup");
        int frames = 0;
        float giveUpAt = Clock.RealTime + LongestRun;
        var standstill = new Standstill(() => (Tour.Place, (int)m_GameSeconds));
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        await Later.Until(() =>
        {
            bool isFighting = InGameManager.Battle is { MISSION_STARTED: true, IS_ENDED_GAME: false } && !InGameManager.IS_PAUSE;
            if (isFighting && frames == 0) OnRoundsStarted(InGameManager.Battle!);
            if (isFighting) OnFrame(InGameManager.Battle!);
            if (isFighting && ++frames > WarmUpFrames) Measure(GC.GetAllocatedBytesForCurrentThread() - allocated);
            if (isFighting) m_GameSeconds += Clock.Delta;
            ShootIfDue("battle");
            m_Extras.ForEach(extra => extra.Watch());

            bool isOver = IsOver || IsTimeUp || bot is not null && (standstill.HasCome() || Clock.RealTime > giveUpAt);
            if (!isOver && !m_Extras.Exists(extra => extra.Steers())) bot?.Act();
            allocated = GC.GetAllocatedBytesForCurrentThread();
            return isOver;
        });
        if (IsOver) await Later.RealSeconds(3);
        Session.Shoot("result");
    }

    // A frame's figures are there when it has ended.
    async Task MeasureOpening(Popup popup)
    {
        long frame = Clock.Frame;
        await Later.Until(() => Clock.Frame > frame);
        var update = Stage.UpdateMilliseconds;
        var draw = Window.DrawMilliseconds;
        m_PopupFrames.Add(FormattableString.Invariant($"{popup.GetType().Name} {update:0.0}+{draw:0.0}"));
    }

    void Measure(long garbage)
    {
        m_Update.Add(Stage.UpdateMilliseconds);
        m_Garbage += garbage;
        m_MostEnemies = Math.Max(m_MostEnemies, InGameManager.Battle?.m_ListEnemies.Count ?? 0);
    }

    void ReportRun(LastLine line)
    {
        var run = RunData;
        var perks = run.m_ListPerks.Concat(run.m_ListPassivePerks);
        line["result"] = IsOver ? (m_Won ? "win" : "lose") : IsTimeUp ? "time" : "stuck";
        line["game_seconds"] = Math.Round(m_GameSeconds, 1);
        line["difficulty"] = GameDifficultyManager.getInstance().Met;
        line["kills"] = run.m_KilledEnemiesTotal;
        line["level"] = run.m_Level;
        line["perks"] = perks.Select(perk => $"{perk.m_PerkName} {perk.currentStacking}").ToArray();
        line["gold"] = (long)run.m_CoinCollected;
        line["frames"] = Clock.Frame;
        line["update_ms_p99"] = m_Update.P99;
    }

    void ReportLoad(LastLine line)
    {
        line["most_enemies"] = m_MostEnemies;
        line["garbage_bytes_per_frame"] = m_Garbage / Math.Max(1, m_Update.Count);
        line["update_ms_most"] = m_Update.Most;
        line["popup_update_and_draw_ms"] = m_PopupFrames;
    }
}
