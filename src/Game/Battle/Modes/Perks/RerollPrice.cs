using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>What another offer costs in rubies, and how many can be bought.</summary>
public static class RerollPrice
{
    const string UsualFormula = "(count + 1) * 50";
    const int UsualMost = 5;

    public static int MostRerolls => DBHelper.GetConfigInt("perk_max_reroll", UsualMost);

    /// <summary>The price after so many paid rerolls. A formula that would pay the player gives way to the usual one.</summary>
    public static int After(int count)
    {
        int price = (int)MyUtils.ParseConfigFunc("ruby_reroll", UsualFormula, "count").Invoke(count);
        return price >= 0 ? price : (int)MyUtils.ParseFunc(UsualFormula, "count").Invoke(count);
    }

    /// <summary>What the player has, and the price.</summary>
    public static string Caption(int count) => $"{DBHelper.CurrentGameData.ruby}/{After(count)}";
}
