using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Core;

public static partial class MyUtils
{
    /// <summary>The account EXP that a level needs.</summary>
    public static Formula fnExpRequire => ParseConfigFunc("player_level_up_func", "500+(player_level-1)*10", "player_level");

    public static Formula GetStatsFunc() =>
        ParseConfigFunc("calc_stats_func", "base_stat*1.07^(level-1)*(1+(evolve-1)*0.09)", "base_stat", "level", "evolve");

    /// <summary>Compiles the formulas that the home screen needs first.</summary>
    public static void LoadFunc()
    {
        _ = fnExpRequire;
        _ = GetStatsFunc();
    }

    /// <summary>A text that cannot be read is logged once and stands for its first variable: the base value, unscaled.</summary>
    public static Formula ParseFunc(string? text, params ReadOnlySpan<string> names)
    {
        if (Formula.TryParse(text, names, out var formula)) return formula;

        Log.ErrorOnce($"The formula \"{text}\" over ({string.Join(", ", names)}) cannot be read");
        return ParseFunc(names.IsEmpty ? "0" : names[0], names);
    }

    /// <summary>The tuned formula of that name. The built-in text serves when the row is missing or cannot be read.</summary>
    public static Formula ParseConfigFunc(string configName, string defaultText, params ReadOnlySpan<string> names)
    {
        string text = DBHelper.GetConfigString(configName, defaultText);
        if (Formula.TryParse(text, names, out var formula)) return formula;

        Log.ErrorOnce($"The formula {configName} cannot be read, so the built-in one serves: \"{text}\"");
        return ParseFunc(defaultText, names);
    }
}
