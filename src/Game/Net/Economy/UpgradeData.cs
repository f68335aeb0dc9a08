using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Economy;

/// <summary>A talent after its upgrade.</summary>
public sealed class UpgradeData
{
    public DBPlayerUpgrade? player_upgrade;
}
