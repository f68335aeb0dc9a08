using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Economy;

/// <summary>Several talents after their upgrades, and by name the levels that they had before.</summary>
public sealed class UpgradeMultipleData
{
    public List<DBPlayerUpgrade> player_upgrade = [];
    public Dictionary<string, int> old_values = [];
}
