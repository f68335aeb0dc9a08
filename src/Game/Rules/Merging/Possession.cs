using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>A piece of gear, a stone or a pet, as far as merging and parting with it care. A stone has no level.</summary>
public sealed record Possession(string Uid, string Name, int Rarity, int? Level)
{
    const int FarAhead = 4;

    public (string Name, int Rarity) Kind => (Name, Rarity);

    /// <summary>The term of its name.</summary>
    public string Term { get; init; } = "";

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

    /// <summary>A merge may be offered for its sake.</summary>
    public bool IsSpare => IsSpareBeside(0);

    /// <summary>
    /// Whether it took a while to come by, or is in use: nobody parts with such a thing by the way. Pets are far fewer than pieces of gear.
    /// </summary>
    public bool IsDear => !IsSpare || Rarity >= (int)(IsPet ? ItemRarity.UnCommon : ItemRarity.Epic);

    /// <summary>Whether it is spare where the few levels of an old thing hardly count, beside those of what is worn now.</summary>
    public bool IsSpareBeside(int wornLevel) => !IsSpecial && !IsWorn && !IsTrained && (!IsRaised || Level * FarAhead <= wornLevel);

    /// <param name="worn">The uids that stand in the player's slots.</param>
    public static Possession Of(OwnedItemModel item, ICollection<string> worn)
    {
        var graded = item as GradedItemModel;
        string names = item switch
        {
            PetModel => "Pet",
            AlchemyStoneModel => "Alchemy",
            _ => "Equipment",
        };
        return new(item.m_Uid, item.m_NameCode, item.m_Rarity, graded?.m_Level)
        {
            Term = $"{names}/{item.m_NameCode}",
            IsPet = item is PetModel,
            IsSpecial = graded?.special > 0,
            IsMergeMaterial = graded?.m_IsMergeMaterial == true,
            IsWorn = worn.Contains(item.m_Uid),
            IsTrained = item is PetModel && DBHelper.State.pet_trait.GetValueOrDefault(item.m_Uid) is { Count: > 0 },
        };
    }
}
