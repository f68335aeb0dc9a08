using System.Text;

namespace Gildrun.Services;

/// <summary>The file that events land in, one line of JSON each, written in batches off the main thread and never sent anywhere.</summary>
public static class EventJournal
{
    public const string FileName = "events.log";

    /// <summary>A full file takes this name and replaces the one before it, which bounds the two of them.</summary>
    public const string OlderFileName = "events.old.log";

    public const int MostBytes = 1 << 20;

    static readonly TimeSpan s_BatchTime = TimeSpan.FromSeconds(1);
    static readonly Lock s_Queue = new();
    static readonly Lock s_File = new();

    static List<Entry> s_Waiting = [];
    static string s_Folder = "";

    static EventJournal() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Flush();

    /// <summary>Writes what is waiting, before it returns.</summary>
    public static void Flush()
    {
        lock (s_File)
        {
            List<Entry> batch;
            string folder;
            lock (s_Queue)
            {
                batch = s_Waiting;
                folder = s_Folder;
                s_Waiting = [];
            }
            try
            {
                for (int next = 0; next < batch.Count;) next = Append(folder, batch, next);
            }
            catch (Exception failure) when (Files.IsFailure(failure))
            {
                Log.Warning($"Writing the event log: {failure.Message}");
            }
        }
    }

    /// <summary>Queues a line; <paramref name="data"/> belongs to the journal from now on.</summary>
    internal static void Add(string kind, string name, (string Name, object? Value)[] data)
    {
        lock (s_Queue)
        {
            s_Waiting.Add(new Entry(Clock.UtcNow, kind, name, data));
            if (s_Waiting.Count > 1) return;
            s_Folder = Folders.Data;
        }
        Task.Delay(s_BatchTime).ContinueWith(_ => Flush(), TaskScheduler.Default);
    }

    /// <summary>Writes entries until the file is full, and answers the first one that is left.</summary>
    static int Append(string folder, List<Entry> batch, int next)
    {
        var file = new FileInfo(Path.Combine(Directory.CreateDirectory(folder).FullName, FileName));
        if (file is { Exists: true, Length: >= MostBytes }) File.Move(file.FullName, Path.Combine(folder, OlderFileName), overwrite: true);

        using var stream = new FileStream(file.FullName, FileMode.Append, FileAccess.Write, FileShare.ReadWrite);
        do stream.Write(Encoding.UTF8.GetBytes(batch[next++].ToLine()));
        while (next < batch.Count && stream.Position < MostBytes);
        return next;
    }

    [OnReset]
    static void Reset() => Flush();

    readonly record struct Entry(DateTime Time, string Kind, string Name, (string Name, object? Value)[] Data)
    {
        public string ToLine()
        {
            var data = new Dictionary<string, object?>(Data.Length);
            foreach (var (name, value) in Data) data[name] = value;
            return Json.Write(new Dictionary<string, object> { ["time"] = Time, [Kind] = Name, ["data"] = data }) + "\n";
        }
    }
}
