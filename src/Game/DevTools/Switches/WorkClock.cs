using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Gildrun.DevTools;

/// <summary>
/// Counts the milliseconds that a processor has worked for this thread, so that a measurement does not suffer from a busy machine.
/// Where the system does not tell them, they are those on the clock.
/// </summary>
public static class WorkClock
{
    const int LinuxThread = 3, MacThread = 16;

    static readonly int s_Clock = OperatingSystem.IsLinux() ? LinuxThread : OperatingSystem.IsMacOS() ? MacThread : 0;

    public static double Milliseconds =>
        s_Clock != 0 && Read(s_Clock, out var time) == 0
            ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
            : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int Read(int clock, out Time time);

    readonly record struct Time(nint Seconds, nint Nanoseconds);
}
