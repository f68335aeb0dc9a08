namespace Gildrun.Meta.Offers;

/// <summary>What the player's active monthly cards add.</summary>
public static class MonthlyCardUtils
{
    public static int GetBonusMaxStamina() => 0;

    public static int GetBonusQuickPatrol() => 0;

    public static float GetBonusSGradeChance() => 1;
}
