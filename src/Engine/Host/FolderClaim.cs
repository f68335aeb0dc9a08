using System.Diagnostics;

namespace Gildrun.Engine;

/// <summary>Keeps a folder for one process, until it is disposed or that process ends, in whatever way.</summary>
public sealed class FolderClaim : IDisposable
{
    const string FileName = "in-use.lock";
    const int MillisecondsBetweenTries = 50;

    FileStream? m_Lock;

    /// <param name="patience">How long to wait for another holder to let go.</param>
    public FolderClaim(string folder, TimeSpan patience)
    {
        var waited = Stopwatch.StartNew();
        while ((IsRefused = !TryClaim(folder)) && waited.Elapsed < patience) Thread.Sleep(MillisecondsBetweenTries);
    }

    /// <summary>Somebody else has the folder. One that cannot be written at all is not refused: whoever writes there will tell.</summary>
    public bool IsRefused { get; }

    public void Dispose() => m_Lock?.Dispose();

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
