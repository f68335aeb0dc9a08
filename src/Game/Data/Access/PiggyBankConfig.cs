namespace Gildrun.Data;

/// <summary>How the piggy bank is tuned.</summary>
public static class PiggyBankConfig
{
    /// <summary>Names the looks at a full bank: how many there were, as a preference, and how many are let pass, as a tuned value.</summary>
    public const string PIGGY_DELAY = "piggy_delay";

    /// <summary>The points that fill each level of the bank.</summary>
    public static List<int> GetPiggyPointGoal() => DBHelper.GetConfigIntList("piggybank_point_goal", "1|2|3|3|5|5", '|');

    /// <summary>How often a full bank can be looked at before the next one takes its place.</summary>
    public static int GetPiggyDelayTime() => DBHelper.GetConfigInt(PIGGY_DELAY, 3);
}
