using Gildrun.Data.Store.Items;
using Gildrun.Data.Store.Player;

namespace Gildrun.Net;

/// <summary>What one action granted: the new items and heroes, every amount, and the level that it may have brought.</summary>
public partial class BaseRewardData
{
    public DBGameData? game_data;

    /// <summary>Shards by hero, those for heroes that were owned already included.</summary>
    public Dictionary<string, int> shards = [];

    /// <summary>Shards by hero that the bundle itself held.</summary>
    public Dictionary<string, int> shard_inc = [];

    public List<DBPlayerEquipmentItem> equipments = [];
    public List<DBPlayerAlchemyStoneItem> alchemy_stones = [];
    public List<DBPlayerHero> unlock_heros = [];
    public List<DBPlayerPetItem> pets = [];
    public Dictionary<string, int> heroes = [], tokens = [], material = [], keys = [];
    public Dictionary<int, int> element = [];
    public Dictionary<string, float> bp_boost = [];

    public bool is_next_level;

    /// <summary>What the new levels paid; a grant that raised no level leaves none.</summary>
    public OfferData? level_up_rewards = new();

    public int stamina_type = 1;
    public int gold, ruby, exp, stamina, revive, hero_material, hero_upgrade, rune, healthKit, skip_ads_token;
    public int trophy, medal, arena_token, arena_point, arena_ticket, shop_token, clan_token, clan_medal, clan_exp;
    public int bp_token, challenge_token, daily_quest_token, weekly_quest_token, skin_button, skin_button_converted;
    public int event_item, puzzle_piece, spin, season_event_token, season_event_coin;
    public int mini_event_monopoly_token, mini_event_monopoly_elective_dice, mini_event_whackamole_token, mini_event_bouncewick_token;
    public int pet_material, pet_evolve_material, training_material, training_special_material;
    public int graveyard_pickaxe, graveyard_sword, graveyard_TNT;

    /// <summary>Vouchers for an item of the player's choice, by the name of their rarity.</summary>
    public Dictionary<string, int> chest_select_rarity = [], chest_S_select_rarity = [], chest_alchemy_select_rarity = [];

    /// <inheritdoc cref="chest_select_rarity"/>
    public Dictionary<string, int> chest_pet_select_rarity = [], chest_pet_S_select_rarity = [];
}
