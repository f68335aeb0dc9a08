namespace Gildrun.Meta.Equipment;

/// <summary>What the stats of items are measured against.</summary>
public static class ItemUtils
{
    /// <summary>The value that fills a stat's bar; 0 for a stat that has none.</summary>
    public static float GetMaxStat(string type, int hero_class, string key) =>
        (type.ToLowerInvariant(), key.ToLowerInvariant(), hero_class) switch
        {
            (_, _, < 0 or > 3) => 0,
            ("gear", "hp", _) => 8820,
            ("gear", "attack", _) => 1500,
            ("gear", "max_bullet", 0) => 150,
            ("gear", "crit_chance" or "max_bullet" or "cd_reduce" or "reload_reduce", _) => 5,
            ("weapon", "dps", _) => 2820,
            ("weapon", "reload", > 0) => 3,
            ("weapon", "reload" or "rate", _) => 5,
            ("weapon", "range", _) => 30,
            _ => 0,
        };
}
