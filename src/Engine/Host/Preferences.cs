using System.Globalization;

namespace Gildrun.Engine;

/// <summary>Small values that outlive the run. Setting changes them in memory; <see cref="Flush"/> replaces the file whole.</summary>
public static class Preferences
{
    const string FileName = "preferences.json";
    const string PreviousEnding = ".previous";

    static readonly Lock s_Lock = new();

    // A lock of its own, so that nobody who only reads or sets a value waits for the disk.
    static readonly Lock s_Writing = new();
    static readonly MemoryStream s_Encoded = new();
    static Dictionary<string, string>? s_Values;
    static string s_Path = "";
    static bool s_Changed;

    static Dictionary<string, string> Values => s_Values ??= Load();

    public static bool Has(string key) => Find(key) is not null;

    public static string GetString(string key, string fallback = "") => Find(key) ?? fallback;

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(Find(key), CultureInfo.InvariantCulture, out int value) ? value : fallback;

    /// <summary>The stored date, or null when there is none or the text is no date.</summary>
    public static DateTime? GetDate(string key)
    {
        if (!long.TryParse(Find(key), CultureInfo.InvariantCulture, out long bits)) return null;

        try { return DateTime.FromBinary(bits); }
        catch (ArgumentException) { return null; }
    }

    public static void SetString(string key, string value)
    {
        lock (s_Lock)
        {
            s_Changed |= Values.GetValueOrDefault(key) != value;
            Values[key] = value;
        }
    }

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetDate(string key, DateTime value) => SetString(key, value.ToBinary().ToString(CultureInfo.InvariantCulture));

    public static void Delete(string key)
    {
        lock (s_Lock) s_Changed |= Values.Remove(key);
    }

    public static void Clear()
    {
        lock (s_Lock)
        {
            s_Changed |= Values.Count > 0;
            Values.Clear();
        }
    }

    /// <summary>Writes what has changed. If that fails it is logged, and the next flush tries again.</summary>
    public static void Flush()
    {
        lock (s_Writing)
        {
            if (TakeChanges() is not { } values) return;
            try
            {
                // Both copies are current: the second stands in when the first is damaged, without losing the last value set.
                var content = Encode(values);
                Files.Replace(s_Path, content);
                Files.Replace(s_Path + PreviousEnding, content);
            }
            catch (Exception failure) when (Files.IsFailure(failure))
            {
                lock (s_Lock) s_Changed = true;
                Log.Error("Writing the preferences", failure);
            }
        }
    }

    /// <summary>Flushes on another thread, for a frame that cannot wait for the disk.</summary>
    public static void FlushSoon() => Workers.Run(Flush).Forget("Writing the preferences");

    static ReadOnlySpan<byte> Encode(Dictionary<string, string> values)
    {
        s_Encoded.SetLength(0);
        Json.WriteTo(s_Encoded, values);
        return s_Encoded.GetBuffer().AsSpan(0, (int)s_Encoded.Length);
    }

    static Dictionary<string, string>? TakeChanges()
    {
        lock (s_Lock)
        {
            if (!s_Changed) return null;
            s_Changed = false;
            return new(Values);
        }
    }

    static string? Find(string key)
    {
        lock (s_Lock) return Values.GetValueOrDefault(key);
    }

    static Dictionary<string, string> Load()
    {
        s_Path = Path.Combine(Folders.Data, FileName);
        return Read(s_Path) ?? Read(s_Path + PreviousEnding) ?? [];
    }

    static Dictionary<string, string>? Read(string path)
    {
        if (!File.Exists(path)) return null;

        try
        {
            if (Json.Read<Dictionary<string, string>>(File.ReadAllText(path)) is { } values) return values;

            // The next flush overwrites the file, and someone may still want to read a player's id out of it.
            File.Copy(path, path + ".damaged", overwrite: true);
            Log.Warning($"{path} is damaged; a copy of it was kept");
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            Log.Error("Reading the preferences", failure);
        }
        return null;
    }

    [OnReset]
    static void Reset()
    {
        lock (s_Writing)
        {
            lock (s_Lock)
            {
                s_Values = null;
                s_Changed = false;
            }
        }
    }
}
