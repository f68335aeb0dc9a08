using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Economy;

/// <summary>A bought pack of stamina and the player's state after it.</summary>
public sealed class BuyStaminaData
{
    public DBGameData? game_data;
    public DBPlayerStamina? player_stamina;
    public int stamina_type;
    public int stamina_value;
}
