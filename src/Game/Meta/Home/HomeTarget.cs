namespace Gildrun.Meta.Home;

/// <summary>What another scene can have the hub open when the player arrives, beside any feature by its name.</summary>
public static class HomeTarget
{
    public const string Arena = "arena";
    public const string Clan = "guild_leave";
    public const string DailyChallenge = "daily_challenge";
    public const string DailyEvents = "daily_event";
    public const string Festival = "event";
    public const string Trials = "trials";
    public const string ShopGold = "guild_to_shop_gold";
    public const string ShopRuby = "guild_to_shop_ruby";
}
