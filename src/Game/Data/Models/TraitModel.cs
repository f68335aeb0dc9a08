namespace Gildrun.Data;

/// <summary>One trait of a pet: the stat that it raises, its grade, and by how much.</summary>
public record struct TraitModel(string petID, string namecode, TraitStats type, ItemRank rank, float value);

/// <summary>The grades of a trait, from the weakest.</summary>
public enum ItemRank { F, E, D, C, B, A, S, SS, SSS }
