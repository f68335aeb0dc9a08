using System.Diagnostics;

namespace Gildrun.Engine;

/// <summary>The frame: everything that happens in the game happens inside <see cref="Step"/>, with or without a window.</summary>
public static class Stage
{
    /// <summary>The length of a frame at 60 a second.</summary>
    public const float UsualFrame = 1f / 60;

    static double s_PhysicsOwed;

    /// <summary>The clock, in milliseconds, by which frames are measured. A tool may prefer one that counts only this thread's work.</summary>
    public static Func<double> Meter { get; set; } = () => Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    /// <summary>The milliseconds that the last frame took for everything before its drawing.</summary>
    public static double UpdateMilliseconds { get; private set; }

    /// <summary>Makes this thread the main one: awaits begun on it resume inside a frame.</summary>
    public static void Open() => MainThread.Adopt();

    /// <summary>Plays one frame of that many real seconds.</summary>
    public static void Step(float realSeconds = UsualFrame, Action? draw = null)
    {
        double began = Meter();
        MainThread.Adopt();
        Clock.Advance(realSeconds);
        Scenes.ChangeIfAsked();

        Controls.BeginFrame();
        Workers.HandIn();
        MainThread.Drain();
        Canvas.HandleInput();

        StepPhysics();
        HookList.Frame.Run();

        Routine.Resume(Phase.Frame);
        Later.CallWhatIsDue();
        Tween.AdvanceAll();

        Animations.Step();
        HookList.LateFrame.Run();
        Sound.Step();
        SceneObject.BuryDoomed();
        Layouts.Rebuild();

        UpdateMilliseconds = Meter() - began;
        draw?.Invoke();
        Routine.Resume(Phase.FrameEnd);
    }

    /// <summary>Plays frames that nobody sees, in real time, until the work has ended or the time is over.</summary>
    public static void Finish(Task work, TimeSpan atMost)
    {
        var time = Stopwatch.StartNew();
        for (var last = time.Elapsed; !work.IsCompleted && last < atMost;)
        {
            Thread.Sleep(1);
            var now = time.Elapsed;
            Step((float)(now - last).TotalSeconds);
            last = now;
        }
    }

    /// <summary>Destroys every object, the persistent ones too.</summary>
    public static void Clear() => SceneObject.DestroyRoots(_ => true);

    /// <summary>Puts the engine back to how a new process finds it.</summary>
    public static void Reset()
    {
        Clear();
        Statics.Reset(typeof(Stage).Assembly);
        Open();
    }

    static void StepPhysics()
    {
        const double Rounding = 1e-6;
        s_PhysicsOwed += Clock.Delta;
        while (s_PhysicsOwed + Rounding >= Clock.PhysicsStep && Clock.Scale > 0)
        {
            s_PhysicsOwed -= Clock.PhysicsStep;
            HookList.StartNewcomers();
            Clock.InPhysicsStep = true;
            HookList.PhysicsStep.Run();
            Physics.Step(Clock.PhysicsStep);
            Routine.Resume(Phase.PhysicsStep);
            Clock.InPhysicsStep = false;
        }
        Clock.StepShare = Maths.Clamp01((float)(s_PhysicsOwed / Clock.PhysicsStep));
    }

    [OnReset]
    static void ForgetOwedTime() => s_PhysicsOwed = 0;
}
