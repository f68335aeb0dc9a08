using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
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

    /// <summary>Takes the price after so many paid rerolls, and goes on if it was paid.</summary>
    /// <param name="rerolls">All of this choice, for the event log.</param>
    public static void Pay(Component popup, int count, int rerolls, Action reroll)
    {
        int price = After(count);
        new Sale(() => Price.Ruby(price), _ => OfflineLogic.DoRerollRuby(rerolls, price))
        {
            Name = "ConfirmRubyItem/reroll_perks",
            Changed = () =>
            {
                GameDataManager.getInstance().m_RerollRuby += price;
                reroll();
            },
            Present = _ => Task.CompletedTask,
        }.Start(popup);
    }

    /// <summary>Writes the price on its button, and what the player has in the line above it.</summary>
    public static void Show(int count, Label price, Label owned)
    {
        price.Object.GetInParent<Button>()?.Costs = Price.Ruby(After(count)).Toll;
        price.SetNumber(After(count));
        owned.ShowOwned(DBHelper.CurrentGameData.ruby, After(count));
    }
}
