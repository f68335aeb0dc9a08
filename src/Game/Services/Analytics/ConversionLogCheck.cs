using Gildrun.Core;

namespace Gildrun.Services;

/// <summary>Counts the few events whose second, third or fourth time on a device is an event of its own.</summary>
static class ConversionLogCheck
{
    static readonly Dictionary<string, int[]> s_Milestones = new()
    {
        [QLGameLogCode.reroll_ad] = [2, 3],
        [QLGameLogCode.merchant_buy] = [2],
        [QLGameLogCode.stamina_ads] = [2, 3],
        [QLGameLogCode.revive_gem] = [2, 3, 4],
        ["Chest1" + QLGameLogCode.chest_shop_ruby] = [3, 4],
        ["Chest2" + QLGameLogCode.chest_shop_ruby] = [3, 4],
        ["Shard1" + QLGameLogCode.chest_shop_ruby] = [2],
    };

    /// <summary>Counts the event, and answers the name of the one that follows it this time, if any.</summary>
    public static string? CheckEvent(string eventName)
    {
        if (!s_Milestones.TryGetValue(eventName, out int[]? milestones)) return null;

        string key = $"log_{eventName}";
        int count = GamePlayerPrefs.GetInt(key) + 1;
        GamePlayerPrefs.SetInt(key, count);
        return milestones.Contains(count) ? $"{eventName}_x{count}" : null;
    }
}
