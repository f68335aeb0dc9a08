using Gildrun.Meta.Pets;

namespace Gildrun.Net.Economy;

/// <summary>The trait rolled for each slot of a pet, and the training material that it cost.</summary>
public sealed class TraitSummonResponse : BaseResponse
{
    public Dictionary<int, TraitModel> list_summon = [];
    public double material_require;
}
