using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Pets;

/// <summary>The rules of what pets learn in training.</summary>
public static partial class TraitUtils
{
    /// <summary>From so many trainings on the price stays.</summary>
    const int DearestTraining = 35;

    /// <summary>Whoever loses a trait whose like comes no oftener than in so many of a hundred draws, has lost something.</summary>
    const float RareLuck = 7.5f;

    const string BeamPet = "Unicorn";

    /// <summary>The places for traits, of which the last two open with the training level.</summary>
    public const int Slots = 5;

    public static TraitModel GetTraitModel(DBTrait row) =>
        new("", row.namecode, Enums.Named(row.trait_type, TraitStats.ATK), (ItemRank)row.rank, row.value);

    /// <summary>Null for a name that no row has.</summary>
    public static TraitModel? GetTraitModelByNamecode(string? nameCode, List<DBTrait>? traits = null) =>
        DBHelper.GetDBTraitByNamecode(nameCode, traits) is { } row ? GetTraitModel(row) : null;

    /// <summary>What one of the player's pets has learnt in that place, if anything.</summary>
    public static TraitModel? GetTrait(string? petUid, int place) =>
        GetTraitModelByNamecode(DBHelper.State.pet_trait.GetValueOrDefault(petUid ?? "")?.GetValueOrDefault(place));

    /// <summary>The traits of another player's pet, without those that no row and no place knows.</summary>
    public static Dictionary<int, string> KeepKnown(Dictionary<int, string> traits) => traits
        .Where(trait => trait.Key is >= 0 and < Slots && GetTraitModelByNamecode(trait.Value) is not null)
        .ToDictionary();

    /// <summary>What a training of the pet costs, by the number of locked traits; empty without a table of prices.</summary>
    public static List<int> GetListTraitChangePrice(string petUid)
    {
        int times = Math.Min(DBHelper.State.training_times.GetValueOrDefault(petUid, 1), DearestTraining);
        var row = DBHelper.GetTraitPrice(times) ?? DBHelper.GetList<DBTraitPrice>().LastOrDefault();
        return row is null ? [] : [row.lock1, row.lock2, row.lock3, row.lock4, row.lock5, row.lock5];
    }

    /// <summary>The rare material for a training by the number of those before; the screen asks one for each lock instead.</summary>
    public static int GetSpecialPrice(DBGameData gameData, string petUid) =>
        Math.Max(1, gameData.data.training_times.GetValueOrDefault(petUid) / 5);

    public static DBTraitRate? GetTraitSummonRate(int level, List<DBTraitRate>? rates = null) => DBHelper.GetTraitRateByLevel(level, rates);

    /// <summary>Whether a training at that level seldom brings a trait as good as this one.</summary>
    public static bool IsStrong(TraitModel trait, int level) =>
        GetTraitSummonRate(Math.Max(1, level))?.GetRates().Skip((int)trait.rank).Sum() <= RareLuck;

    /// <summary>The training level of a pet on which so much was spent; 0 beyond the table.</summary>
    public static int GetTrainingLevel(int spent) =>
        DBHelper.GetListDBTraitLevel().Find(row => row.start_range <= spent && spent <= row.end_range)?.level ?? 0;

    /// <summary>The training level at which a place opens; 0 for one that is always open.</summary>
    public static int GetUnlockLevel(int slot) => slot switch
    {
        3 => DBHelper.GetConfigInt("cf_lv_pet_unlock_trait_stats_4", 3),
        4 => DBHelper.GetConfigInt("cf_lv_pet_unlock_trait_stats_5", 5),
        _ => 0,
    };

    /// <summary>The traits that do something for such a pet: only one has a beam.</summary>
    public static List<DBTrait> GetUseful(string pet) =>
        DBHelper.GetListDBTrait().FindAll(trait => trait.trait_type != nameof(TraitStats.SkillDmg) || pet == BeamPet);

    /// <summary>Draws traits by the chances of a training level. A grade that has no trait leaves its draw out.</summary>
    /// <param name="list_rate">Not read.</param>
    public static List<TraitModel> GetSummonTrait(int count, List<DBTrait>? data, List<float>? list_rate, int lv)
    {
        var traits = data is { Count: > 0 } ? data : DBHelper.GetListDBTrait();
        float[] rates = GetTraitSummonRate(lv)?.GetRates() ?? [];
        List<TraitModel> drawn = [];
        for (int draw = 0; draw < count; draw++)
        {
            int rank = DrawRank(rates);
            var candidates = traits.FindAll(trait => trait.rank == rank);
            if (candidates.Count > 0 && GetTraitModelByNamecode(Dice.Pick(candidates).namecode, traits) is { } trait) drawn.Add(trait);
        }
        return drawn;
    }

    /// <summary>The bonuses for traits that go together, as they are configured.</summary>
    public static List<Dictionary<TraitStats, double>> GetTraitSynergyData() =>
        Json.Read<List<Dictionary<TraitStats, double>>>(DBHelper.GetConfigString("trait_synergy_bonus", "")) ?? [];

    /// <summary>What the rates leave short of 100 falls to the lowest grade.</summary>
    static int DrawRank(float[] rates)
    {
        int roll = Dice.Range(0, 10000);
        float threshold = 0;
        for (int rank = 0; rank < rates.Length; rank++)
        {
            threshold += rates[rank] * 100;
            if (roll <= threshold) return rank;
        }
        return (int)ItemRank.F;
    }
}
