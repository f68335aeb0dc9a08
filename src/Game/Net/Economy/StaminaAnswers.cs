using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>A bought pack of stamina and the player's state after it.</summary>
public sealed class BuyStaminaData
{
    public DBGameData? game_data;
    public DBPlayerStamina? player_stamina;
    public int stamina_type;
    public int stamina_value;
}

/// <summary>The answer to buying stamina.</summary>
public sealed class BuyStaminaResponse : DataResponse<BuyStaminaData>
{
    public override BaseRewardData? GetReward() => data is null ? null : new BaseRewardData { stamina = data.stamina_value };
}

/// <summary>The game data after stamina was regained.</summary>
public sealed class GainStaminaData
{
    public DBGameData? game_data;
}

/// <summary>The answer to regaining stamina over time.</summary>
public sealed class GainStaminaResponse : DataResponse<GainStaminaData>;

/// <summary>The game data after a revive was paid.</summary>
public sealed class UsingReviveData
{
    public DBGameData? game_data;
}

/// <summary>The answer to a revive in battle.</summary>
public sealed class UsingReviveResponse : DataResponse<UsingReviveData>;
