using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Pets;

/// <summary>The rules of what pets learn in training.</summary>
public static partial class TraitUtils
{
    public static TraitModel GetTraitModel(DBTrait row) =>
        new("", row.namecode, Enums.Named(row.trait_type, TraitStats.ATK), (ItemRank)row.rank, row.value);

    /// <summary>Null for a name that no row has.</summary>
    public static TraitModel? GetTraitModelByNamecode(string? nameCode, List<DBTrait>? traits = null) =>
        DBHelper.GetDBTraitByNamecode(nameCode, traits) is { } row ? GetTraitModel(row) : null;
}
