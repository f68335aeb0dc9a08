using Gildrun.Data.Store.Items;
using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Account;

/// <summary>All that the server keeps of one player.</summary>
public sealed class GearsData
{
    public DBPlayer? player;
    public DBGameData? game_data;
    public List<DBPlayerHero>? player_heros;
    public List<DBPlayerEquipmentItem>? equipment_items;
    public DBPlayerEquipment? player_equipment;
    public DBPlayerEquipData? player_equipment_data;
    public List<DBPlayerUpgrade>? player_upgrades;
    public List<DBPlayerStamina>? player_staminas;
    public List<DBPlayerAlchemyStoneItem>? player_alchemy_stone_item;
    public List<DBPlayerPetItem>? player_pet_items;
}
