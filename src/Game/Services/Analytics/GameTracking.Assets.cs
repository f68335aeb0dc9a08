using Gildrun.Data;

namespace Gildrun.Services;

// Every gain and loss of something that the player owns.
public static partial class GameTracking
{
    public const string TYPE_INCREASE = "increase";
    public const string TYPE_DECREASE = "decrease";

    /// <summary>The usual places of a change, logged by name.</summary>
    public enum TrackingLocation
    {
        shop, patrol, quick_patrol, challenge, chest_chapter, clear_chapter, shop_ruby, shop_gold, shop_chest, stamina, revive, x2speed,
    }

    /// <summary>Entries for an event, as texts; those without a value are left out.</summary>
    public static Dictionary<string, string> Details(params ReadOnlySpan<(string Name, object? Value)> entries)
    {
        var details = new Dictionary<string, string>();
        foreach (var (name, value) in entries)
        {
            if (value?.ToString() is { } text) details[name] = text;
        }
        return details;
    }

    /// <summary>The entries that tell how a balance moved.</summary>
    public static Dictionary<string, string> Change(long amount, long before, long after, params ReadOnlySpan<(string, object?)> about) =>
        Details([.. about, ("change_value", amount), ("change_after", after), ("change_before", before)]);

    /// <summary>Logs a gain; its own entries are written into <paramref name="customData"/>.</summary>
    public static void TrackAssetIncrease(DBGameData? gameData, string type, string location, Dictionary<string, string>? customData) =>
        TrackAsset(gameData, type, location, TYPE_INCREASE, customData);

    public static void TrackAssetIncrease(
        DBGameData? gameData, string type, TrackingLocation location, Dictionary<string, string>? customData) =>
        TrackAssetIncrease(gameData, type, location.ToString(), customData);

    public static void TrackAssetIncrease(
        DBGameData? gameData, string type, string location, int change, int after, int before, Dictionary<string, string>? customData) =>
        TrackAssetIncrease(gameData, type, location, WithValues(customData, change, after, before));

    /// <summary>Logs a loss; its own entries are written into <paramref name="customData"/>.</summary>
    public static void TrackAssetDecrease(DBGameData? gameData, string type, string location, Dictionary<string, string>? customData) =>
        TrackAsset(gameData, type, location, TYPE_DECREASE, customData);

    public static void TrackAssetDecrease(
        DBGameData? gameData, string type, string location, int change, int after, int before, Dictionary<string, string>? customData) =>
        TrackAssetDecrease(gameData, type, location, WithValues(customData, change, after, before));

    static Dictionary<string, string> WithValues(Dictionary<string, string>? data, int change, int after, int before)
    {
        data ??= [];
        data["value_change"] = change.ToString();
        data["value_after"] = after.ToString();
        data["value_before"] = before.ToString();
        return data;
    }

    static void TrackAsset(DBGameData? gameData, string type, string location, string direction, Dictionary<string, string>? data)
    {
        if (gameData is null) return;

        data ??= [];
        data["asset_type"] = type;
        data["location"] = location;
        data["change_type"] = direction;
        QLGameLog.LogEvent(QLGameLogCode.asset_change, data);
    }
}
