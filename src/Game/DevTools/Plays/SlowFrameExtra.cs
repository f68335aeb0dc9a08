using System.Runtime;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>
/// With --load: the frames whose update took long, what was lost in them to compiling and collecting garbage, and what the bosses were
/// doing, with the seconds since they first did it.
/// </summary>
public sealed class SlowFrameExtra : BattleExtra
{
    const double Slow = 5;

    readonly List<string> m_Frames = [];
    readonly Dictionary<BossBehavior, float> m_FirstTimes = [];
    bool m_IsWanted;

    // Of the last three calls. Each comes in the middle of a frame, so the last whole frame lies between the first and the third.
    readonly Queue<(double Compiled, double Collected)> m_Lost = new();

    public override void Prepare(Arguments arguments)
    {
        m_IsWanted = arguments.Has("load");
        if (m_IsWanted && arguments.Has("fast")) Window.CompileAhead();
    }

    public override void Watch()
    {
        if (!m_IsWanted || InGameManager.Battle is not { MISSION_STARTED: true, IS_ENDED_GAME: false } battle) return;

        m_Lost.Enqueue((JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetTotalPauseDuration().TotalMilliseconds));
        if (Stage.UpdateMilliseconds >= Slow) m_Frames.Add(Describe(battle));
        if (m_Lost.Count > 2) m_Lost.Dequeue();
        foreach (var boss in battle.m_Bosses)
            if (boss is BossController { m_CurrentSkill: { } doing }) m_FirstTimes.TryAdd(doing, Clock.Time);
    }

    public override void Report(LastLine line)
    {
        if (m_IsWanted) line["slow_frames"] = m_Frames;
    }

    string Describe(InGameBase battle)
    {
        double compiling = m_Lost.Last().Compiled - m_Lost.Peek().Compiled, collecting = m_Lost.Last().Collected - m_Lost.Peek().Collected;
        string frame = FormattableString.Invariant(
            $"{Clock.Time:0.0} s: {Stage.UpdateMilliseconds:0.0} ms, compiling {compiling:0.0}, collecting {collecting:0.0}");
        return string.Join("; ", battle.m_Bosses.OfType<BossController>().Select(Describe).Prepend(frame));
    }

    string Describe(BossController boss)
    {
        var doing = boss.m_CurrentSkill;
        float since = doing is null ? 0 : Clock.Time - m_FirstTimes.GetValueOrDefault(doing, Clock.Time);
        return FormattableString.Invariant($"{boss.m_BossNameCode} {doing?.GetType().Name} +{since:0.0}");
    }
}
