namespace Gildrun.ContentBuilder.Packs;

/// <summary>Says every few seconds how far a long bake has come.</summary>
public sealed class Progress : IDisposable
{
    static readonly TimeSpan s_Pause = TimeSpan.FromSeconds(10);

    readonly TextWriter m_Terminal = OpenTerminal();
    readonly Timer m_Timer;
    int m_Wanted, m_Made;

    public Progress() => m_Timer = new Timer(_ => Tell(), null, s_Pause, s_Pause);

    public void Expect(int things) => Interlocked.Add(ref m_Wanted, things);

    public void Count() => Interlocked.Increment(ref m_Made);

    public void Dispose()
    {
        m_Timer.Dispose();
        m_Terminal.Flush();
    }

    // The build keeps to itself what its commands print, and "dotnet run" shows nothing of a build.
    static TextWriter OpenTerminal()
    {
        try { return new StreamWriter("/dev/tty") { AutoFlush = true }; }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return Console.Out; }
    }

    void Tell() => m_Terminal.WriteLine($"{m_Made} of {m_Wanted} pictures and sounds are made.");
}
