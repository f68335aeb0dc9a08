/*
 * Maps each kind of reward to the place where its balance is kept, so that callers can ask for any
 * kind in one way. GetCurrentResourceAmount passes the current game data on to GetResourceAmount,
 * which only reads and changes nothing.
 */
using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>Tells how much of a thing the player holds.</summary>
public static class PlayerResourcesUtils
{
    /// <summary>0 for what the device keeps no balance of, such as gear, or the clan's coins.</summary>
    /// <param name="namecode">Which key, shard or material, for those kinds.</param>
    public static long GetCurrentResourceAmount(RewardType rewardType, string? namecode = null) =>
        GetResourceAmount(DBHelper.CurrentGameData, rewardType, namecode);

    /// <inheritdoc cref="GetCurrentResourceAmount"/>
    public static long GetResourceAmount(DBGameData gameData, RewardType rewardType, string? namecode = null)
    {
        // Each balance is taken from the gameData argument, also where a helper does the reading,
        // so the answer fits game data other than the current one.
        var state = gameData.data;
        // A dictionary look-up throws on a null key, so a missing name is replaced before it
        // reaches keys or shards.
        string code = namecode ?? "";
        // Unlimited stamina answers long.MaxValue, so a comparison with any price succeeds, but
        // adding to that answer would overflow. A key or shard without an entry counts as 0. A
        // kind without an arm also gives 0, which looks the same as an empty balance, so a new
        // currency needs its arm here, reading the same field that its Increase and Decrease
        // methods in DBHelper change.
        return rewardType switch
        {
            RewardType.gold => gameData.gold,
            RewardType.ruby => gameData.ruby,
            RewardType.revive => gameData.revive,
            RewardType.shop_token => gameData.shop_token,
            RewardType.stamina => gameData.stamina.type == DBStamina.Unlimited ? long.MaxValue : gameData.stamina.value,
            RewardType.key => state.keys.GetValueOrDefault(code),
            RewardType.shard => state.shards.GetValueOrDefault(code),
            RewardType.material => MyUtils.GetMaterial(gameData, code),
            RewardType.hero_material => state.hero_material,
            RewardType.hero_upgrade => state.hero_upgrade,
            RewardType.rune => state.rune,
            RewardType.skin_button => DBHelper.GetSkinButton(gameData),
            RewardType.skip_ads_token => state.skip_ads_token,
            RewardType.pet_material => state.pet_material,
            RewardType.pet_evolve_material => state.pet_evolve_material,
            RewardType.training_material => state.training_material,
            RewardType.training_special_material => state.training_special_material,
            RewardType.arena_ticket => state.arena_ticket,
            RewardType.arena_token => state.arena_token,
            RewardType.season_event_token => state.season_event_data.season_event_token,
            RewardType.season_event_coin => state.season_event_data.season_event_coin,
            RewardType.mini_event_monopoly_token => state.mini_event_monopoly_data.mini_event_monopoly_token,
            RewardType.mini_event_monopoly_elective_dice => state.mini_event_monopoly_data.mini_event_monopoly_elective_dice,
            RewardType.mini_event_whackamole_token => state.mini_event_whackamole_data.mini_event_whackamole_token,
            RewardType.mini_event_bouncewick_token => state.mini_event_bouncewick_data.mini_event_bouncewick_token,
            RewardType.graveyard_pickaxe => state.graveyard_pickaxe,
            RewardType.graveyard_sword => state.graveyard_sword,
            RewardType.graveyard_TNT => state.graveyard_TNT,
            _ => 0,
        };
    }
}
