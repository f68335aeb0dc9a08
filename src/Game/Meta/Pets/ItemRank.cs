namespace Gildrun.Meta.Pets;

/// <summary>The grades of a trait, from the weakest.</summary>
public enum ItemRank
{
    F,
    E,
    D,
    C,
    B,
    A,
    S,
    SS,
    SSS,
}
