using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;

namespace Gildrun.Config;

/// <summary>What a patrol of so many hours finds, before any bonus.</summary>
public sealed record PatrolConfigData(
    int patrol_gold, int patrol_exp, int patrol_material, int patrol_equipment, int patrol_hero_material);

/// <summary>The patrol's table for one best world: a row for each hour.</summary>
public sealed record PatrolConfig(int quick_patrol_level, IReadOnlyList<PatrolConfigData> list_config)
{
    public int max_patrol_level => list_config.Count;

    /// <summary>What an hour pays of gold or experience: as much as the column grows from the first hour to the second.</summary>
    public int Hourly(Func<PatrolConfigData, int> column, float bonusPatrolRate) => Earned(list_config switch
    {
        [var first, var second, ..] => column(second) - column(first),
        [var only] => column(only),
        _ => 0,
    }, bonusPatrolRate);

    /// <summary>A new bundle with all that the hours pay; null for a level that has no row.</summary>
    public OfferData? GetPatrolReward(int level, float bonusPatrolRate)
    {
        if (list_config.ElementAtOrDefault(level - 1) is not { } row) return null;

        return new OfferData
        {
            gold = Earned(row.patrol_gold, bonusPatrolRate),
            exp = Earned(row.patrol_exp, bonusPatrolRate),
            material = { [OfflineLogic.AnyOne] = Raise(row.patrol_material, bonusPatrolRate) },
            hero_material = Raise(row.patrol_hero_material, bonusPatrolRate),
            equipments = row.patrol_equipment > 0 ? [new EquipmentItem { e_name_code = "", level = 1, rarity = 0 }] : [],
        };
    }

    /// <summary>In single precision and cut off, so that 3000 and 30 % make 3899.</summary>
    public static int Raise(int amount, float bonus) => (int)((1 + Math.Max(0, bonus)) * amount);

    // Monthly cards add to what the heroes have raised.
    static int Earned(int amount, float bonusPatrolRate) => Raise(Raise(amount, bonusPatrolRate), MonthlyCardUtils.GetBonusPatrolEarning());
}
