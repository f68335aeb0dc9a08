using Gildrun.Data;
using Gildrun.Meta.Pets;
using Gildrun.Net;

namespace Gildrun.Rules;

// Training a pet: new traits for the places that are not locked.
public static partial class OfflineLogic
{
    /// <summary>An empty grade is drawn again so many times before the training is refused.</summary>
    const int MostDraws = 100;

    const int FirstWeights = 50;

    /// <summary>The weights with which a player begins, once.</summary>
    public static BaseResponse TakeFirstWeights() => WhenDue(gameData =>
    {
        if (gameData.data.first_unlock_trait != 1) return Refuse<BaseResponse>(ErrorCode.NONE);

        gameData.data.first_unlock_trait = 0;
        gameData.data.training_material += FirstWeights;
        return Done<BaseResponse>();
    });

    /// <param name="list_index_change">The places to fill anew.</param>
    /// <param name="data">The traits to draw from; all that are of use to the pet when empty.</param>
    /// <param name="list_rate">Not read.</param>
    /// <param name="list_price">The prices by locked traits; those of the pet when empty.</param>
    /// <param name="special_price">The rare material that the locks cost.</param>
    /// <param name="lv">The training level that gives the chances.</param>
    /// <param name="summon_valid">How many places are not locked, from 1 to 5.</param>
    public static TraitSummonResponse DoSummonTrait(
        string petID, List<int>? list_index_change, List<DBTrait>? data, List<float>? list_rate, List<int>? list_price,
        int special_price, int lv, int summon_valid) => Operation(gameData =>
    {
        if (list_index_change is not [_, ..] places || DBHelper.GetPlayerPetByUID(petID) is not { } pet)
            return Refuse<TraitSummonResponse>(ErrorCode.TRAIT_CHANGE_NULL);

        var prices = list_price is [_, ..] ? list_price : TraitUtils.GetListTraitChangePrice(petID);
        int price = prices.Skip(TraitUtils.Slots - summon_valid).FirstOrDefault(int.MaxValue);
        var state = gameData.data;
        if (state.training_material < price || state.training_special_material < special_price)
            return Refuse<TraitSummonResponse>(ErrorCode.TRAIT_NOT_ENOUGH_MATERIAL);

        var drawn = DrawTraits(places.Count, data is [_, ..] ? data : TraitUtils.GetUseful(pet.name_code), list_rate, lv);
        if (drawn.Count < places.Count) return Refuse<TraitSummonResponse>(ErrorCode.TRAIT_CHANGE_NULL);

        var answer = new TraitSummonResponse { success = 1, material_require = price };
        foreach (var (place, trait) in places.Zip(drawn))
        {
            answer.list_summon.TryAdd(place, trait);
            state.SetTrait(place, trait.namecode, petID);
        }
        if (price > 0) DBHelper.DecreasePetTrainingMaterial(gameData, price, "summon_trait");
        if (special_price > 0) DBHelper.DecreaseSpecialPetTrainingMaterial(gameData, special_price, "summon_trait");
        state.training_pet_material_spend.Increase(petID, price);
        state.training_times.Increase(petID, 1);
        Novelty.NoteSeen([petID]);
        return answer;
    });

    static List<TraitModel> DrawTraits(int count, List<DBTrait>? data, List<float>? list_rate, int lv)
    {
        List<TraitModel> drawn = [];
        for (int draw = 0; draw < MostDraws && drawn.Count < count; draw++)
            drawn.AddRange(TraitUtils.GetSummonTrait(count - drawn.Count, data, list_rate, lv));
        return drawn;
    }
}
