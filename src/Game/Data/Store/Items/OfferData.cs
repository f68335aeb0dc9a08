namespace Gildrun.Data;

/// <summary>A bundle of things to give or to pay.</summary>
public sealed partial class OfferData
{
    public int exp;
    public int gold;
    public int ruby;
    public int revive;
    public int stamina;
    public int hero_material;
    public int trophy;
    public int healthKit;
    public int medal;
    public int bp_token;
    public int skin_button;
    public int event_item;
    public int puzzle_piece;
    public int spin;
    public int challenge_token;
    public int rune;
    public int daily_quest_token;
    public int weekly_quest_token;
    public int season_event_token;
    public int season_event_coin;
    public int remove_ads;
    public int mini_event_monopoly_token;
    public int mini_event_monopoly_elective_dice;
    public int mini_event_whackamole_token;
    public int mini_event_bouncewick_token;
    public int clan_token;
    public int clan_medal;
    public int clan_exp;
    public int pet_material;
    public int pet_evolve_material;
    public int skip_ads_token;
    public int graveyard_pickaxe;
    public int graveyard_sword;
    public int graveyard_TNT;
    public int training_material;
    public int training_special_material;
    public int arena_token;
    public int arena_ticket;
    public int arena_point;
    public Dictionary<string, int> keys = [];
    public Dictionary<string, float> bp_boost = [];
    public Dictionary<string, int> shards = [];
    public List<EquipmentItem> equipments = [];
    public Dictionary<string, int> material = [];
    public Dictionary<int, int> element = [];
    public Dictionary<string, int> heroes = [];
    public List<AlchemyStoneItem> alchemy_stones = [];
    public List<PetItem> pets = [];
    public bool EnableRandom;

    /// <summary>The bundle of a JSON text; an empty one when the text cannot be read.</summary>
    public static OfferData FromString(string? text) => Json.Read<OfferData>(text) ?? new();

    public override string ToString() => Json.Write(this);

    /// <summary>A copy that shares the maps and lists.</summary>
    public OfferData Clone() => (OfferData)MemberwiseClone();

    /// <summary>Adds the other bundle to this one, but for its battle-pass tokens. Counts stop at their limit.</summary>
    public void AddOffer(OfferData? other)
    {
        if (other is null) return;

        foreach (var counter in s_Counters)
        {
            if (counter.Type != RewardType.bp_token) counter.Of(this) = Amounts.Add(counter.Of(this), counter.Of(other));
        }
        equipments.AddRange(other.equipments);
        alchemy_stones.AddRange(other.alchemy_stones);
        pets.AddRange(other.pets);
        shards.AddDict(other.shards);
        material.AddDict(other.material);
        element.AddDict(other.element);
        keys.AddDict(other.keys);
        heroes.AddDict(other.heroes);
        bp_boost.AddDict(other.bp_boost);
        EnableRandom = other.EnableRandom;
    }

    /// <summary>Makes the bundle so many times as large; ads are still removed only once.</summary>
    public void Multiple(int x)
    {
        if (x <= 1) return;

        foreach (var counter in s_Counters)
        {
            if (counter.Type != RewardType.remove_ads) counter.Of(this) = Amounts.Clamp((long)counter.Of(this) * x);
        }
        equipments = Repeat(equipments, x);
        alchemy_stones = Repeat(alchemy_stones, x);
        pets = Repeat(pets, x);
        shards = Scale(shards, x);
        material = Scale(material, x);
        element = Scale(element, x);
        keys = Scale(keys, x);
        heroes = Scale(heroes, x);
        bp_boost = bp_boost.ToDictionary(boost => boost.Key, boost => boost.Value * x);
    }

    /// <summary>A rough size: heroes and battle-pass tokens do not count, shards twice.</summary>
    /// <remarks>For "is there anything?" ask <see cref="IsEmpty"/>.</remarks>
    public int CountItems() =>
        s_Counters.Count(counter => counter.Type != RewardType.bp_token && counter.Of(this) > 0)
        + shards.Count + equipments.Count + alchemy_stones.Count + pets.Count
        + Held(material) + Held(shards) + Held(element) + Held(keys) + bp_boost.Values.Count(boost => boost > 0);

    /// <summary>Whether granting this bundle would give nothing at all.</summary>
    public bool IsEmpty() => CountItems() == shards.Count && heroes.Count == 0 && bp_token <= 0;

    static int Held<TKey>(Dictionary<TKey, int> counts) where TKey : notnull => counts.Values.Count(count => count > 0);

    static Dictionary<TKey, int> Scale<TKey>(Dictionary<TKey, int> counts, int x) where TKey : notnull =>
        counts.ToDictionary(held => held.Key, held => Amounts.Clamp((long)held.Value * x));

    // Copies, so that drawing a name for one random item does not name them all.
    static List<T> Repeat<T>(List<T> items, int x) where T : BundleItem =>
        items.Count == 0 ? items : [.. items, .. Enumerable.Repeat(items, x - 1).SelectMany(all => all).Select(item => (T)item.Copy())];
}
