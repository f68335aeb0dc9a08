using Gildrun.Data.Access;

namespace Gildrun.Config;

/// <summary>Tuned values and balance formulas.</summary>
public static partial class GameUtils
{
    public static int GetMaxStaminaConfig() => DBHelper.GetConfigInt("stamina_max", 30);

    public static int GetMaxWorldAvail() => DBHelper.GetConfigInt("max_world", 42);

    public static float CalcItemStat(string? formula, float baseValue, int level, int rarity) => baseValue;
}
