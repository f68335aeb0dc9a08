using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Services;

namespace Gildrun.Rules;

/// <summary>Works out the merges of one operation in memory and logs them; the operation stores what was made and used up.</summary>
/// <param name="gameData">Null for a rehearsal, which logs nothing.</param>
/// <param name="asset">What the log calls such things.</param>
/// <param name="owned">All of them that the player has.</param>
sealed class Forge(DBGameData? gameData, string asset, IReadOnlyList<Possession> owned)
{
    readonly Dictionary<(string, int), int> m_Held = owned.CountBy(thing => thing.Kind).ToDictionary();
    readonly List<Possession> m_Results = [];

    // What each consumed thing went into.
    readonly Dictionary<string, string> m_Heirs = [];

    public int Merges => m_Results.Count;

    /// <summary>The results that no later merge has taken.</summary>
    public List<Possession> Made => m_Results.FindAll(result => !m_Heirs.ContainsKey(result.Uid));

    /// <summary>The uids of what the player had before, and has no more.</summary>
    public List<string> UsedUp => [.. owned.Select(thing => thing.Uid).Where(m_Heirs.ContainsKey)];

    /// <summary>What the player will miss after these merges.</summary>
    public List<Possession> Missed { get; } = [];

    public int CountOf(Possession thing) => m_Held.GetValueOrDefault(thing.Kind);

    /// <summary>What has come of a consumed thing.</summary>
    public string HeirOf(string uid)
    {
        while (m_Heirs.TryGetValue(uid, out string? heir)) uid = heir;
        return uid;
    }

    /// <summary>The result has the name of the first, the next rarity, and the highest level among them.</summary>
    public Possession Merge(IReadOnlyList<Possession> set)
    {
        int? level = set.Max(thing => thing.Level) is { } best ? Math.Max(best, 1) : null;
        var result = set[0] with
        {
            Uid = PlayerRow.NewUid(),
            Rarity = set.Max(thing => thing.Rarity) + 1,
            Level = level,
            IsWorn = set.Any(thing => thing.IsWorn),
            IsTrained = set.Any(thing => thing.IsTrained),
        };
        Missed.AddRange(Possession.MissedIn(set));
        foreach (var thing in set)
        {
            m_Heirs[thing.Uid] = result.Uid;
            Note(thing, -1);
        }
        m_Results.Add(result);
        Note(result, 1);
        return result;
    }

    /// <summary>Merges every three of a kind up to rare, the latest first, and the results again while there are three.</summary>
    public void MergeAll()
    {
        var pool = owned.ToList();
        while (SetsAmong(pool) is [_, ..] sets)
        {
            pool.AddRange(sets.ConvertAll(Merge));
            pool.RemoveAll(thing => m_Heirs.ContainsKey(thing.Uid));
        }
    }

    static List<Possession[]> SetsAmong(List<Possession> pool) =>
    [
        .. pool.Where(thing => thing.Rarity <= (int)ItemRarity.Rare)
            .GroupBy(thing => thing.Kind)
            .SelectMany(kind => kind.Reverse().Chunk(EquipmentUtils.SetSize))
            .Where(set => set.Length == EquipmentUtils.SetSize),
    ];

    void Note(Possession thing, int change)
    {
        int before = CountOf(thing);
        m_Held[thing.Kind] = before + change;
        if (gameData is null) return;

        var about = GameTracking.Change(1, before, before + change,
            ("item_namecode", thing.Name), ("item_id", thing.Uid), ("item_rarity", thing.Rarity), ("item_level", thing.Level));
        if (change > 0) GameTracking.TrackAssetIncrease(gameData, asset, $"merge_{asset}", about);
        else GameTracking.TrackAssetDecrease(gameData, asset, $"merge_{asset}", about);
    }
}
