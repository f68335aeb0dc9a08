using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>What the player's talents allow.</summary>
public static class UpgradeUtils
{
    public static bool HasStartPerk() => DBHelper.GetPlayerUpgrade("StartPerk") is not null;

    public static bool HasRerollPerk() => DBHelper.GetPlayerUpgrade("RerollPerk") is not null;

    public static void IncreasePlayModeCount(int count) { }
}
