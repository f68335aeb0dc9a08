using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>The die of the dice board, whose faces are not equally likely.</summary>
public static class MonopolyUtils
{
    /// <summary>The shares of the faces, from the first on, unless they are set otherwise.</summary>
    public const string dice_number_rate_default = "0.4|0.3|0.2|0.05|0.03|0.02";

    const int HighestFace = 6;

    /// <summary>Throws the die once.</summary>
    public static int GetRandomDiceNumber()
    {
        var odds = GetOdds();
        int drawn = Dice.Range(1, 101);
        int face = 0;
        while (face < HighestFace - 1 && drawn > odds[face]) drawn -= odds[face++];
        return face + 1;
    }

    /// <summary>The faces that can come at all.</summary>
    public static IEnumerable<int> GetPossibleFaces() => GetOdds().Index().Where(face => face.Item > 0).Select(face => face.Index + 1);

    // In whole hundredths; what is missing to a hundred falls to the first face.
    static int[] GetOdds()
    {
        var odds = new int[HighestFace];
        var shares = RateList.Read(DBHelper.GetConfigString("mini_game_monopoly_dice_rate", dice_number_rate_default));
        foreach (var (face, share) in shares.Take(HighestFace).Index()) odds[face] = (int)(share * 100);
        odds[0] += Math.Max(0, 100 - odds.Sum());
        return odds;
    }
}
