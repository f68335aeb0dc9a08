using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Services;

namespace Gildrun.Rules;

/// <summary>A piece of gear, a stone or a pet, as far as merging cares. A stone has no level.</summary>
sealed record Mergeable(string Uid, string Name, int Rarity, int? Level)
{
    public (string Name, int Rarity) Kind => (Name, Rarity);
}

/// <summary>Works out the merges of one operation in memory and logs them; the operation stores what was made and used up.</summary>
/// <param name="asset">What the log calls such things.</param>
/// <param name="owned">All of them that the player has.</param>
sealed class Forge(DBGameData gameData, string asset, IReadOnlyList<Mergeable> owned)
{
    readonly Dictionary<(string, int), int> m_Held = owned.CountBy(thing => thing.Kind).ToDictionary();
    readonly List<Mergeable> m_Results = [];
    readonly HashSet<string> m_Consumed = [];

    public int Merges => m_Results.Count;

    /// <summary>The results that no later merge has taken.</summary>
    public List<Mergeable> Made => m_Results.FindAll(result => !m_Consumed.Contains(result.Uid));

    /// <summary>The uids of what the player had before, and has no more.</summary>
    public List<string> UsedUp => [.. owned.Select(thing => thing.Uid).Where(m_Consumed.Contains)];

    public int CountOf(Mergeable thing) => m_Held.GetValueOrDefault(thing.Kind);

    /// <summary>The result has the name of the first, the next rarity, and the highest level among them.</summary>
    public Mergeable Merge(IReadOnlyList<Mergeable> set)
    {
        foreach (var thing in set)
        {
            m_Consumed.Add(thing.Uid);
            GameTracking.TrackAssetDecrease(gameData, asset, $"merge_{asset}", Count(thing, -1));
        }

        int? level = set.Max(thing => thing.Level) is { } best ? Math.Max(best, 1) : null;
        var result = new Mergeable(PlayerRow.NewUid(), set[0].Name, set.Max(thing => thing.Rarity) + 1, level);
        m_Results.Add(result);
        GameTracking.TrackAssetIncrease(gameData, asset, $"merge_{asset}", Count(result, 1));
        return result;
    }

    /// <summary>Merges every three of a kind up to rare, the latest first, and the results again while there are three.</summary>
    public void MergeAll()
    {
        var pool = owned.ToList();
        while (SetsAmong(pool) is [_, ..] sets)
        {
            pool.AddRange(sets.ConvertAll(Merge));
            pool.RemoveAll(thing => m_Consumed.Contains(thing.Uid));
        }
    }

    static List<Mergeable[]> SetsAmong(List<Mergeable> pool) =>
    [
        .. pool.Where(thing => thing.Rarity <= (int)ItemRarity.Rare)
            .GroupBy(thing => thing.Kind)
            .SelectMany(kind => kind.Reverse().Chunk(EquipmentUtils.SetSize))
            .Where(set => set.Length == EquipmentUtils.SetSize),
    ];

    Dictionary<string, string> Count(Mergeable thing, int change)
    {
        int before = CountOf(thing);
        m_Held[thing.Kind] = before + change;
        return GameTracking.Change(1, before, before + change,
            ("item_namecode", thing.Name), ("item_id", thing.Uid), ("item_rarity", thing.Rarity), ("item_level", thing.Level));
    }
}
