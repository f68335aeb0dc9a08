using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>What a real player has reached on a board, such as one season's of endless mode.</summary>
class Entry
{
    [PrimaryKey] public string Key { get; set; } = "";
    [Indexed("EntryByPoints", 1)] public string Board { get; set; } = "";
    [Indexed] public string Uid { get; set; } = "";

    /// <summary>More is better. With none he has entered, but is not ranked yet.</summary>
    [Indexed("EntryByPoints", 2)] public long Points { get; set; }

    /// <summary>Decides between equal points: less is better.</summary>
    [Indexed("EntryByPoints", 3)] public long Tie { get; set; }

    /// <summary>What the ranking shows besides, as JSON.</summary>
    public string Details { get; set; } = "{}";

    public DateTime Created { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
    public DateTime Changed { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
}

/// <summary>An entry with what its player is called.</summary>
sealed class ShownEntry : Entry
{
    public string Name { get; set; } = "";
    public string Avatar { get; set; } = "";
    public int Level { get; set; }
    public long Power { get; set; }
}
