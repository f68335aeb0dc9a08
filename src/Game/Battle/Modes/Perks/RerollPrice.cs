using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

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

    /// <summary>Writes the price on its button, and what the player has in the line above it.</summary>
    public static void Show(int count, Label price, Label owned)
    {
        price.SetNumber(After(count));
        owned.ShowOwned(DBHelper.CurrentGameData.ruby, After(count));
    }
}
