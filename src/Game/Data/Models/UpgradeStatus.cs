namespace Gildrun.Data;

/// <summary>What the next talent costs, which one it would be, and whether the player can have it.</summary>
public sealed record UpgradeStatus
{
    /// <summary>Purchases are numbered from 0.</summary>
    public int number;

    public int error_code;
    public bool can_upgrade;
    public bool can_free_ad_upgrade;
    public bool require_rune;
    public int price_gold;

    /// <summary>Above 0, it is paid in place of the gold.</summary>
    public int price_ruby;

    public int price_rune = 1;

    /// <summary>The talent that was drawn, at the level that it would reach.</summary>
    public DBUpgrade? nextUpgrade;
}

/// <summary>The talents that the player can pay for in a row, and their prices together.</summary>
public sealed record UpgradeMultipleStatus
{
    /// <summary>The last purchase that was looked at.</summary>
    public int number;

    public int price_gold;
    public int price_ruby;
    public int price_rune;
    public List<DBUpgradePrice> upgradeList = [];

    public bool require_rune => price_rune > 0;
}
