using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>What others may see of a player: heroes, gear and talents.</summary>
public abstract class PlayerProfileData
{
    public DBPlayer? player;
    public DBPlayerHero? playerCurrentHero;
    public List<DBPlayerHero> playerHeros = [];
    public List<DBPlayerEquipmentItem> playerEquipmentItems = [];
    public DBPlayerEquipment? playerEquipment;
    public List<DBPlayerUpgrade> playerUpgrades = [];
    public List<DBPlayerAlchemyStoneItem> playerAlchemyStoneItem = [];
}
