using System.Text.RegularExpressions;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The player's row after a change.</summary>
public sealed class PlayerData
{
    public DBPlayer? player;
}

/// <summary>The answer to a change of the player's fields.</summary>
public sealed class UpdatePlayerDataResponse : DataResponse<PlayerData>;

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

/// <summary>The answer to downloading or wiping the player's data.</summary>
public sealed partial class LoadAllGearsResponse : DataResponse<GearsData>
{
    public override bool IsVital(string path) => RecordOrRow().IsMatch(path) || CoreOfGameData().IsMatch(path);

    // The arena's snapshot is not stored.
    [GeneratedRegex(@"^data(\.(?!player_equipment_data)\w+(\[\d+\])?(\.uid)?)?$")]
    private static partial Regex RecordOrRow();

    [GeneratedRegex(@"^data\.game_data\.(data|gold|ruby|exp|level)$")]
    private static partial Regex CoreOfGameData();
}
