using Gildrun.Data;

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

    /// <summary>The maps that are summed and scaled entry by entry, in the same order for every record.</summary>
    Dictionary<string, int>[] CountMaps =>
    [
        shards, material, keys, heroes,
        chest_select_rarity, chest_S_select_rarity, chest_alchemy_select_rarity, chest_pet_select_rarity, chest_pet_S_select_rarity,
    ];

    public int GetChestSelectByRarity(int rarity) => Math.Max(0, chest_select_rarity.GetValueOrDefault(RarityName(rarity)));

    public void SetChestSelectByRarity(int rarity, int value) => chest_select_rarity[RarityName(rarity)] = value;

    public int GetChestSSelectByRarity(int rarity) => Math.Max(0, chest_S_select_rarity.GetValueOrDefault(RarityName(rarity)));

    public void SetChestSSelectByRarity(int rarity, int value) => chest_S_select_rarity[RarityName(rarity)] = value;

    /// <summary>Takes over everything of another record but its health kits; maps and lists are shared, not copied.</summary>
    public void ImportFrom(BaseRewardData other)
    {
        foreach (var counter in s_Counters.Where(counter => counter.Type != RewardType.health_kit)) counter.In(this) = counter.In(other);
        game_data = other.game_data;
        is_next_level = other.is_next_level;
        level_up_rewards = other.level_up_rewards;
        stamina_type = other.stamina_type;
        skin_button_converted = other.skin_button_converted;
        equipments = other.equipments;
        alchemy_stones = other.alchemy_stones;
        pets = other.pets;
        unlock_heros = other.unlock_heros;
        shards = other.shards;
        shard_inc = other.shard_inc;
        heroes = other.heroes;
        tokens = other.tokens;
        material = other.material;
        element = other.element;
        keys = other.keys;
        bp_boost = other.bp_boost;
        chest_select_rarity = other.chest_select_rarity;
        chest_S_select_rarity = other.chest_S_select_rarity;
        chest_pet_select_rarity = other.chest_pet_select_rarity;
        chest_pet_S_select_rarity = other.chest_pet_S_select_rarity;
        chest_alchemy_select_rarity = other.chest_alchemy_select_rarity;
    }

    /// <summary>Adds another record into this one, to show several grants as one.</summary>
    public void AddReward(BaseRewardData? other)
    {
        if (other is null) return;

        foreach (var counter in s_Counters.Where(counter => counter.Summed))
            counter.In(this) = Amounts.Add(counter.In(this), counter.In(other));
        if (other.level_up_rewards is not null) (level_up_rewards ??= new OfferData()).AddOffer(other.level_up_rewards);
        equipments.AddRange(other.equipments);
        alchemy_stones.AddRange(other.alchemy_stones);
        pets.AddRange(other.pets);
        foreach (var (mine, theirs) in CountMaps.Zip(other.CountMaps)) mine.AddDict(theirs);
        element.AddDict(other.element);
        bp_boost.AddDict(other.bp_boost);
    }

    /// <summary>Scales the record for a reward that was granted <paramref name="times"/> times.</summary>
    public void Multiple(int times)
    {
        if (times < 2) return;

        foreach (var counter in s_Counters.Where(counter => counter.Scaled))
            counter.In(this) = Amounts.Clamp((long)counter.In(this) * times);
        foreach (var map in CountMaps) MultipleDict(map, times);
        MultipleDict(element, times);
        bp_boost = bp_boost.ToDictionary(boost => boost.Key, boost => boost.Value * times);
        equipments = [.. Enumerable.Repeat(equipments, times).SelectMany(items => items)];
    }

    /// <summary>Copies the amounts of a bundle that a grant reports as they are.</summary>
    internal void CopyCounters(OfferData bundle)
    {
        foreach (var counter in s_Counters)
        {
            if (counter.Type is not (RewardType.bp_token or RewardType.health_kit)) counter.In(this) = bundle[counter.Type];
        }
    }

    static string RarityName(int rarity) => ((ItemRarity)rarity).ToString();

    static void MultipleDict<TKey>(Dictionary<TKey, int> counts, int times) where TKey : notnull
    {
        foreach (var (key, count) in counts) counts[key] = Amounts.Clamp((long)count * times);
    }
}
