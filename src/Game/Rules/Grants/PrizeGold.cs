using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>The gold of quests and other prizes. It grows with the player's best world, as what it buys grows dearer.</summary>
public static class PrizeGold
{
    /// <summary>Up to here a prize is what its table says.</summary>
    const int LastPlainWorld = 5;

    public static int Of(int gold)
    {
        int later = Math.Max(0, UserData.GetBestWorld() - LastPlainWorld);
        var grown = MyUtils.ParseConfigFunc("fn_prize_gold", "gold+gold*later*0.1", "gold", "later");
        return int.CreateSaturating(Math.Round(grown.Invoke(gold, later)));
    }
}
