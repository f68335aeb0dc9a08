using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.Rules;

/// <summary>A piece of gear, a stone or a pet, and whether the player would miss it. A stone has no level.</summary>
public sealed record Possession(string Uid, string Name, int Rarity, int? Level)
{
    const int FarAhead = 4;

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

    /// <summary>It goes with any main thing of its grade. Only a split gives one or two.</summary>
    public bool IsMergeMaterial { get; init; }

    public bool IsRaised => Level > 1;

    /// <summary>He uses it, or has put something into it.</summary>
    public bool IsCaredFor => IsWorn || IsRaised || IsTrained;

    /// <summary>
    /// Whether he is asked before he parts with it for good: it took a while to come by, too. Pets are far fewer than pieces of gear.
    /// </summary>
    public bool IsDear => IsSpecial || IsCaredFor || Rarity >= (int)(IsPet ? ItemRarity.UnCommon : ItemRarity.Epic);

    /// <summary>
    /// Whether it may be suggested for a merge or as a gift: the few levels of an old thing hardly count beside those of what is worn now.
    /// </summary>
    public bool IsSpareBeside(int wornLevel) => !IsSpecial && !IsWorn && !IsTrained && (!IsRaised || Level * FarAhead <= wornLevel);

    /// <summary>
    /// What of a set is named before it is merged. A thing of the main one's name lives on in the result, but of all levels and trainings only
    /// the best and the first do; an S where any other would do is wasted, and merge material is rare.
    /// </summary>
    public static IEnumerable<Possession> MissedIn(IReadOnlyList<Possession> set)
    {
        var main = set[0];
        bool takesOnlyItsLike = EquipmentUtils.MergeRuleOf(main.Rarity).m_RequireSameNameCode;
        var outdone = set.Where(thing => thing.IsRaised).OrderByDescending(thing => thing.Level).Skip(1).ToList();
        var untaught = set.Where(thing => thing.IsTrained).Skip(1).ToList();

        // Its grade and level tell which one it is. A training or place that the result takes over is not named as lost.
        return set.Where(thing => outdone.Contains(thing) || untaught.Contains(thing) || thing != main && IsWasted(thing))
            .Select(thing => thing with { IsTrained = untaught.Contains(thing), IsWorn = thing.IsWorn && thing.Name != main.Name });

        bool IsWasted(Possession food) => food.IsMergeMaterial
            || food.IsSpecial && !takesOnlyItsLike
            || food.Name != main.Name && food.IsCaredFor;
    }

    /// <param name="worn">The uids that stand in the player's slots.</param>
    public static Possession Of(OwnedItemModel item, ICollection<string> worn)
    {
        var graded = item as GradedItemModel;
        return new(item.m_Uid, item.m_NameCode, item.m_Rarity, graded?.m_Level)
        {
            IsPet = item is PetModel,
            IsSpecial = graded?.special > 0,
            IsMergeMaterial = graded?.m_IsMergeMaterial == true,
            IsWorn = worn.Contains(item.m_Uid),
            IsTrained = item is PetModel && DBHelper.State.pet_trait.GetValueOrDefault(item.m_Uid) is { Count: > 0 },
        };
    }
}
