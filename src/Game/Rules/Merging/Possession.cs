using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>A piece of gear, a stone or a pet, and whether the player would miss it. A stone has no level.</summary>
public sealed record Possession(string Uid, string Name, int Rarity, int? Level)
{
    public (string Name, int Rarity) Kind => (Name, Rarity);

    /// <summary>The term of its name.</summary>
    public string Term => $"{(IsPet ? "Pet" : Level is null ? "Alchemy" : "Equipment")}/{Name}";

    /// <summary>It has the S.</summary>
    public bool IsSpecial { get; init; }

    /// <summary>It is worn, sits in the circle or comes along.</summary>
    public bool IsWorn { get; init; }

    public bool IsPet { get; init; }

    /// <summary>A pet that has learnt traits.</summary>
    public bool IsTrained { get; init; }

    public bool IsRaised => Level > 1;

    /// <summary>It may be suggested where any of its kind would do. What has been raised may, too: the result keeps the highest level.</summary>
    public bool IsSpare => !(IsWorn || IsTrained || IsSpecial);

    /// <summary>He is asked before he parts with it.</summary>
    public bool IsDear => IsRaised || !IsSpare;

    /// <summary>What is dear of a set that is to be merged, but for the best one of the result's name, which lives on in that.</summary>
    public static IEnumerable<Possession> MissedIn(IReadOnlyList<Possession> set)
    {
        var best = set.Where(thing => thing.Name == set[0].Name).MaxBy(thing => (thing.IsDear, thing.Level));
        return set.Where(thing => thing.IsDear && thing != best);
    }

    /// <param name="worn">The uids that stand in the player's slots.</param>
    public static Possession Of(OwnedItemModel item, ICollection<string> worn)
    {
        var graded = item as GradedItemModel;
        return new(item.m_Uid, item.m_NameCode, item.m_Rarity, graded?.m_Level)
        {
            IsPet = item is PetModel,
            IsSpecial = graded?.special > 0,
            IsWorn = worn.Contains(item.m_Uid),
            IsTrained = item is PetModel && DBHelper.State.pet_trait.GetValueOrDefault(item.m_Uid) is { Count: > 0 },
        };
    }
}
