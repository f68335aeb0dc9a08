/*
 * Loads the meadow with its full crowd, plays a fixed number of frames and reports the time,
 * garbage and head count of the measured ones. Frames come either from a plain loop over
 * Stage.Step or from a window's callback, and both ways call AfterFrame once per frame. That
 * method counts the frame, steers the hero and, after the warm-up, fills the timings that Do reads
 * at the end.
 */
using System.Diagnostics;
using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Carries the full crowd and measures it: the hero first stands while everyone packs around him, then walks in a ring.</summary>
public sealed class CrowdBench : Switch
{
    const int Seed = 1;
    const int WarmUpFrames = 900;
    const int UsualFrames = 1200;
    const float DegreesAFrame = 0.5f;

    Meadow? m_Meadow;
    Timings m_Update = null!;
    Timings m_Physics = null!;
    Timings m_Draw = null!;
    int m_Frames;
    int m_Played;
    long m_GarbageBefore;
    long m_Garbage;
    long m_Began;
    TimeSpan m_Took;
    TimeSpan m_PhysicsBefore;

    protected override string Usage => "bench crowd [--frames N] [--window [--out FILE]]";
    protected override string Purpose => "the largest crowd that the engine must carry";

    /// <summary>
    /// Depends on m_Frames, so Do sets that before any frame is played. With the usual 1200 frames
    /// the end comes at frame 900 + 1200 = 2100.
    /// </summary>
    bool IsOver => m_Played >= WarmUpFrames + m_Frames;

    protected override Outcome Do(Arguments arguments)
    {
        m_Frames = arguments.Number("frames", UsualFrames);
        m_Update = new Timings(m_Frames);
        m_Physics = new Timings(m_Frames);
        m_Draw = new Timings(m_Frames);
        App.MakeRepeatable(Seed);
        // If the scene has no Meadow at its root, m_Meadow stays null and the load is not set; the
        // check after the play then turns this into a failed outcome.
        Scenes.Load(Meadow.SceneName, _ => (m_Meadow = Scenes.Root?.Get<Meadow>())?.Load = CrowdLoad.Full);

        bool inWindow = arguments.Has("window");
        if (inWindow) PlayInWindow(arguments.Text("out"));
        else PlayHeadless();
        // A window that is closed early also ends here, because IsOver is still false and the
        // figures would cover too few frames.
        if (m_Meadow == null || !IsOver) return new Outcome(false, new { error = "The crowd was not carried to the end" });

        var report = new Dictionary<string, object>
        {
            ["frames"] = m_Update.Count,
            ["update_ms_median"] = m_Update.Median,
            ["update_ms_p99"] = m_Update.P99,
            ["physics_ms_median"] = m_Physics.Median,
            ["garbage_bytes_per_frame"] = m_Garbage / m_Frames,
            ["enemies"] = m_Meadow.EnemyCount,
            ["bullets"] = m_Meadow.BulletCount + m_Meadow.ArrowCount,
            ["pickups"] = m_Meadow.LyingCount + m_Meadow.FlyingCount,
        };
        if (inWindow)
        {
            report["draw_ms_median"] = m_Draw.Median;
            report["fps"] = Math.Round(m_Frames / m_Took.TotalSeconds, 1);
        }
        return new Outcome(true, report);
    }

    void PlayHeadless()
    {
        while (!IsOver)
        {
            Stage.Step();
            AfterFrame();
        }
    }

    void PlayInWindow(string? picture) => Window.Run(new WindowOptions(App.Title)
    {
        FixedFrame = Stage.UsualFrame,
        AfterFrame = () =>
        {
            // Frames that still come after the end are ignored, so the picture is taken once and
            // the timings keep their count.
            if (IsOver) return;
            AfterFrame();
            if (!IsOver) return;
            if (picture is not null) Screen.Capture()?.SavePng(picture);
            Platform.Quit();
        },
    });

    void AfterFrame()
    {
        int measured = ++m_Played - WarmUpFrames;
        // The hero stands through the warm-up and the first half. With 1200 frames he walks from
        // measured frame 601 on, turning half a degree a frame, which makes 300 degrees by the
        // end.
        Controls.Stick = measured > m_Frames / 2 ? Maths.Direction(measured * DegreesAFrame) : Vector2.Zero;
        // Frame 900 is the last of the warm-up and gives the starting marks; measured frames count
        // from 1.
        if (measured == 0)
        {
            m_GarbageBefore = GC.GetAllocatedBytesForCurrentThread();
            m_Began = Stopwatch.GetTimestamp();
        }
        if (measured > 0)
        {
            m_Update.Add(Stage.UpdateMilliseconds);
            m_Physics.Add((Physics.TimeSpent - m_PhysicsBefore).TotalMilliseconds);
            m_Draw.Add(Window.DrawMilliseconds);
            // This is the total since the mark, written anew each frame and not added up, so the
            // last frame leaves the sum for the whole measured run.
            m_Garbage = GC.GetAllocatedBytesForCurrentThread() - m_GarbageBefore;
            m_Took = Stopwatch.GetElapsedTime(m_Began);
        }
        // Physics.TimeSpent is a running total, so the mark moves on at the end of each frame,
        // warm-up included. Without that the first measured frame would take in the physics of the
        // whole warm-up.
        m_PhysicsBefore = Physics.TimeSpent;
    }
}
