using System.Diagnostics;

namespace Gildrun.Engine;

/// <summary>Keeps a folder for one process, until it is disposed or that process ends, in whatever way.</summary>
public sealed class FolderClaim : IDisposable
{
    const string FileName = "in-use.lock", EndName = "closing.lock";
    const int MillisecondsBetweenTries = 50;

    static readonly TimeSpan s_LongestEnd = TimeSpan.FromSeconds(10);

    readonly string m_EndPath;
    FileStream? m_Lock;

    /// <param name="patience">How long to wait for another holder to let go. One that has announced its end gets more time.</param>
    public FolderClaim(string folder, TimeSpan patience)
    {
        m_EndPath = Path.Combine(folder, EndName);
        var waited = Stopwatch.StartNew();
        while (true)
        {
            // Asked first: a holder lets go before he takes his notice away, so who finds none here finds the folder free.
            bool isEnding = File.Exists(m_EndPath);
            IsRefused = !TryClaim(folder);
            if (!IsRefused || waited.Elapsed >= (isEnding ? s_LongestEnd : patience)) break;

            Thread.Sleep(MillisecondsBetweenTries);
        }

        // A holder that was killed has left it.
        if (!IsRefused) RemoveNotice();
    }

    /// <summary>Somebody else has the folder. One that cannot be written at all is not refused: whoever writes there will tell.</summary>
    public bool IsRefused { get; }

    /// <summary>Tells whoever else wants the folder that it will be free in a few seconds.</summary>
    public void AnnounceEnd() => Log.Guard("Announcing the end", () => File.WriteAllText(m_EndPath, ""));

    public void Dispose()
    {
        if (m_Lock is null) return;

        // In this order nobody finds the folder taken and no end in sight.
        m_Lock.Dispose();
        RemoveNotice();
    }

    void RemoveNotice()
    {
        if (File.Exists(m_EndPath)) Log.Guard("Removing the notice of the end", () => File.Delete(m_EndPath));
    }

    bool TryClaim(string folder)
    {
        string path = Path.Combine(folder, FileName);
        try
        {
            Directory.CreateDirectory(folder);
            m_Lock = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            return true;
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            return failure is UnauthorizedAccessException || !File.Exists(path);
        }
    }
}
