/*
 * Checks the numbers and formulas that the game draws and computes with. CheckChances covers
 * percentages, box weights and rising thresholds. CheckFormulas sends tuned values and equipment
 * stats through Parse, which tries each with only the variables its reader provides.
 */
using System.IO.Enumeration;
using Gildrun.Config;
using Gildrun.Rules;

namespace Gildrun.Data;

sealed partial class TableRules
{
    const int Percent = 100;
    /// <summary>
    /// The last gem threshold may stay below this, whereas that of the traps must be exactly 1.
    /// </summary>
    const float TopOfGemDraw = 101;
    /// <summary>
    /// Sums of floats seldom hit 100 exactly: 99.9995 passes, 99.99 does not.
    /// </summary>
    const float Tolerance = 0.001f;

    /// <summary>The tuned values that are formulas, with the variables that their readers give them.</summary>
    static readonly (string Name, string Variables)[] s_Formulas =
    [
        ("arena_ticket_ruby_func", "base_price time"),
        ("base_next_exp", ""),
        ("calc_next_level_after_2", "exp level"),
        ("calc_power_hero", "atk hp crit_rate crit_dmg skill_dmg armor atk_speed"),
        ("calc_stats_func", "base_stat level evolve"),
        ("clan_boss_endurance", "stage difficulty"),
        ("daily_deals_equipment_price", "price rarity"),
        ("fn_patrol_exp", "exp world"),
        ("fn_patrol_gold", "gold world"),
        ("fn_patrol_hero_material", "hero_material"),
        ("fn_patrol_material", "material world"),
        ("fn_prize_gold", "gold later"),
        ("home_ads_ruby", "player_level"),
        ("max_gold_ads", "player_level"),
        ("player_level_up_func", "player_level"),
        ("power_enemy_challenge_mode", "base_stat"),
        ("power_enemy_scale_round_*", "base_stat n"),
        ("power_enemy_scale_time_*", "base_stat n"),
        ("power_enemy_scale_world", "base_hp n"),
        ("power_scale_boss_raid_new", "base_stat n x"),
        ("revive_ruby", "act_index"),
        ("revive_ruby_endless", "floor"),
        ("reward_no_clear_chap", "reward_clear_chap"),
        ("ruby_reroll", "count"),
        ("speed_enemy_scale_*", "speed n"),
    ];

    void CheckChances()
    {
        Need<DBTraitRate>(
            rates => MathF.Abs(rates.GetRates().Sum() - Percent) < Tolerance,
            rates => $"The chances add up to {rates.GetRates().Sum()}, not to {Percent}");
        Need<DBGachaBox>(entry => entry.chance is >= 0 and <= GachaManager.SureChance, _ => $"A chance goes from 0 to {GachaManager.SureChance}");
        Need<DBGachaBox>(entry => entry.min <= entry.max, _ => "min is above max");

        foreach (var box in source.Of<DBGachaBox>().GroupBy(found => found.Row.boxId))
        {
            // A box whose weights sum to 0 skips this rule. Otherwise each entry needs a positive
            // weight: 50 and 50 pass, but 100 and 0 are refused although the sum is right.
            int weights = box.Sum(found => found.Row.weight);
            if (weights != 0 && (weights != Percent || box.Any(found => found.Row.weight <= 0)))
                source.Refuse(box.First().Source, $"The weights of box {box.Key} add up to {weights}; all entries must share {Percent}");
        }

        // Worlds without traps pass. Rates of 0.3, 0.7 and 1 pass, while 0.3 and 0.7 alone stop
        // short of 1.
        Need<DBWorldConfig>(
            world => world.data?.trap_config?.trap_rate is not { Count: > 0 } traps || RisesTo(1, traps.Select(trap => trap.rate)),
            _ => "The rates of the traps are thresholds, and must rise to 1");
        // Comparing with false lets a world without data pass, as the result is then null.
        Need<DBWorldConfig>(
            world => world.data?.exp_config.TrueForAll(gems => RisesWithin(TopOfGemDraw, Thresholds(gems))) != false,
            _ => $"The rates of the gems are thresholds, and must rise to at most {TopOfGemDraw}");

        // Rates of 0 are left out, so 60, 0, 90, 101 is judged as 60, 90, 101 and passes. Equal
        // neighbours fail, and so does a config with no rate above 0.
        static IEnumerable<float> Thresholds(ExpDropConfig gems) =>
            new[] { gems.green_rate, gems.big_green_rate, gems.blue_rate, gems.yellow_rate }.Where(rate => rate > 0);

        static bool RisesTo(float top, IEnumerable<float> rates) => rates.LastOrDefault() == top && RisesWithin(top, rates);

        // A roll above the last threshold draws nothing.
        static bool RisesWithin(float top, IEnumerable<float> rates) =>
            rates.Any() && rates.Last() <= top && rates.SequenceEqual(rates.Distinct().Order());
    }

    void CheckFormulas()
    {
        foreach (var (place, tuned) in source.Of<DBGameConfig>())
        {
            // The names may end in a wildcard, so one entry of the list can cover a whole family
            // of tuned rows.
            foreach (var formula in s_Formulas.Where(formula => FileSystemName.MatchesSimpleExpression(formula.Name, tuned.name)))
                Parse(place, tuned.value, formula.Variables);
        }
        foreach (var (place, kind) in source.Of<DBEquipmentStat>())
        {
            // Rarities often share a text; Distinct keeps a bad one from being reported once per
            // rarity.
            foreach (string text in Enum.GetValues<ItemRarity>().Select(kind.values.GetDataByRarity).Distinct())
                Parse(place, text, "base level rarity");
        }
    }

    void Parse(SourceRow place, string text, string variables)
    {
        // Dropping empty entries turns an empty variable list into no variables, instead of one
        // with an empty name.
        if (!Formula.TryParse(text, variables.Split(' ', StringSplitOptions.RemoveEmptyEntries), out _))
            source.Refuse(place, $"\"{text}\" is no formula over: {variables}");
    }
}
