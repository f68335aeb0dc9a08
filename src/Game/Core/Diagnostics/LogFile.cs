namespace Gildrun.Core;

/// <summary>Writes the log into a folder until it is disposed. A full file replaces the one before it, which bounds both.</summary>
public sealed class LogFile : IDisposable
{
    public const string FileName = "game.log";
    public const string OlderFileName = "game.old.log";
    public const int MostBytes = 512 << 10;

    readonly Lock m_Lock = new();
    readonly string m_Folder;
    StreamWriter? m_Writer;

    public LogFile(string folder)
    {
        m_Folder = folder;
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (m_Lock) m_Writer?.Dispose();
    }

    void Write(LogLevel level, string line)
    {
        try
        {
            lock (m_Lock) Writer().WriteLine($"{Clock.UtcNow:u} {level}: {line}");
        }
        catch (Exception failure) when (Files.IsFailure(failure) || failure is ObjectDisposedException)
        {
            Log.Written -= Write;
            Console.Error.WriteLine($"The log cannot be written: {failure.Message}");
        }
    }

    StreamWriter Writer()
    {
        if (m_Writer is { BaseStream.Position: < MostBytes }) return m_Writer;

        m_Writer?.Dispose();
        var file = new FileInfo(Path.Combine(Directory.CreateDirectory(m_Folder).FullName, FileName));
        if (file is { Exists: true, Length: >= MostBytes })
            File.Move(file.FullName, Path.Combine(m_Folder, OlderFileName), overwrite: true);

        // Without a buffer: a line that a full disk has refused would be tried again at closing, and fail there.
        var stream = new FileStream(file.FullName, FileMode.Append, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        return m_Writer = new StreamWriter(stream) { AutoFlush = true };
    }
}
