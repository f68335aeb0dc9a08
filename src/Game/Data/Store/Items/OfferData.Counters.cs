/*
 * Ties each plain counter of the bundle to its reward type, so that code can loop over the
 * counters instead of naming every field. AddOffer, Multiple and CountItems walk the joined table,
 * the indexer looks a single type up, and the reward cells take the four groups one by one. A new
 * counter field needs a row in one of the groups; without it, adding, multiplying, counting and
 * listing pass over the field.
 */
namespace Gildrun.Data;

public sealed partial class OfferData
{
    // In the order of the reward cells, where the maps of the bundle stand between these groups.
    static readonly Counter[] s_Materials =
    [
        new(RewardType.medal, bundle => ref bundle.medal, Naming.Display),
        new(RewardType.hero_material, bundle => ref bundle.hero_material, Naming.Both),
        new(RewardType.pet_material, bundle => ref bundle.pet_material, Naming.Both),
        new(RewardType.pet_evolve_material, bundle => ref bundle.pet_evolve_material, Naming.Both),
        new(RewardType.skip_ads_token, bundle => ref bundle.skip_ads_token, Naming.Both),
        new(RewardType.arena_token, bundle => ref bundle.arena_token, Naming.Both),
        new(RewardType.arena_point, bundle => ref bundle.arena_point, Naming.Both),
        new(RewardType.arena_ticket, bundle => ref bundle.arena_ticket, Naming.Both),
    ];

    /// <summary>
    /// These cells come after the heroes and before the elements.
    /// </summary>
    static readonly Counter[] s_RunesAndClan =
    [
        new(RewardType.rune, bundle => ref bundle.rune, Naming.Display),
        new(RewardType.clan_exp, bundle => ref bundle.clan_exp, Naming.Display),
        new(RewardType.clan_medal, bundle => ref bundle.clan_medal, Naming.Display),
        new(RewardType.clan_token, bundle => ref bundle.clan_token, Naming.Display),
    ];

    /// <summary>
    /// These cells stand between the elements and the battle-pass boosts. Two fields are not
    /// spelled like their type: event_pieces is kept in puzzle_piece and health_kit in healthKit.
    /// Rows without a Naming leave both names of their entry null.
    /// </summary>
    static readonly Counter[] s_Currencies =
    [
        new(RewardType.gold, bundle => ref bundle.gold, Naming.Display),
        new(RewardType.event_item, bundle => ref bundle.event_item, Naming.Display),
        new(RewardType.spin, bundle => ref bundle.spin),
        new(RewardType.event_pieces, bundle => ref bundle.puzzle_piece),
        new(RewardType.health_kit, bundle => ref bundle.healthKit, Naming.Display),
        new(RewardType.exp, bundle => ref bundle.exp, Naming.Display),
        new(RewardType.ruby, bundle => ref bundle.ruby, Naming.Display),
        new(RewardType.remove_ads, bundle => ref bundle.remove_ads),
        new(RewardType.revive, bundle => ref bundle.revive, Naming.Display),
        new(RewardType.stamina, bundle => ref bundle.stamina, Naming.Display),
        new(RewardType.trophy, bundle => ref bundle.trophy, Naming.Display),
        new(RewardType.bp_token, bundle => ref bundle.bp_token),
        new(RewardType.challenge_token, bundle => ref bundle.challenge_token),
        new(RewardType.daily_quest_token, bundle => ref bundle.daily_quest_token),
        new(RewardType.weekly_quest_token, bundle => ref bundle.weekly_quest_token),
        new(RewardType.season_event_token, bundle => ref bundle.season_event_token),
        new(RewardType.mini_event_monopoly_token, bundle => ref bundle.mini_event_monopoly_token),
        new(RewardType.mini_event_monopoly_elective_dice, bundle => ref bundle.mini_event_monopoly_elective_dice),
        new(RewardType.mini_event_whackamole_token, bundle => ref bundle.mini_event_whackamole_token),
        new(RewardType.mini_event_bouncewick_token, bundle => ref bundle.mini_event_bouncewick_token),
        new(RewardType.season_event_coin, bundle => ref bundle.season_event_coin),
    ];

    /// <summary>
    /// The last cells of the list, after the keys.
    /// </summary>
    static readonly Counter[] s_Tools =
    [
        new(RewardType.skin_button, bundle => ref bundle.skin_button, Naming.Display),
        new(RewardType.graveyard_pickaxe, bundle => ref bundle.graveyard_pickaxe, Naming.Both),
        new(RewardType.graveyard_sword, bundle => ref bundle.graveyard_sword, Naming.Both),
        new(RewardType.graveyard_TNT, bundle => ref bundle.graveyard_TNT, Naming.Both),
        new(RewardType.training_material, bundle => ref bundle.training_material, Naming.Both),
        new(RewardType.training_special_material, bundle => ref bundle.training_special_material, Naming.Both),
    ];

    /// <summary>
    /// Static fields are initialised in the order they are written, so this must stay below the
    /// four groups and above s_Places; moved higher, it would spread arrays that are still null.
    /// </summary>
    static readonly Counter[] s_Counters = [.. s_Materials, .. s_RunesAndClan, .. s_Currencies, .. s_Tools];
    /// <summary>
    /// ToDictionary throws on a repeated key, so a reward type may have only one row in all the
    /// groups together; a second one would make the whole class fail to initialise.
    /// </summary>
    static readonly Dictionary<RewardType, Place> s_Places = s_Counters.ToDictionary(counter => counter.Type, counter => counter.Of);

    /// <summary>
    /// Returns the field itself by reference, not its value, so one lambda serves for reading and
    /// for writing: counter.Of(this) = 5 changes the field of that bundle.
    /// </summary>
    delegate ref int Place(OfferData bundle);

    /// <summary>Which names of its entry a counter fills with the name of its type.</summary>
    enum Naming { None, Display, Both }

    /// <summary>The plain counter of a type of reward; a type without one reads 0 and ignores what is written.</summary>
    public int this[RewardType type]
    {
        get => s_Places.TryGetValue(type, out var place) ? place(this) : 0;
        // ToBundle sends the kinds it has no case for through here, so a kind without a counter
        // leaves its bundle as it was instead of throwing.
        set
        {
            if (s_Places.TryGetValue(type, out var place)) place(this) = value;
        }
    }

    /// <summary>
    /// Entries takes the rows apart by position, so the order of these parameters matters there.
    /// </summary>
    sealed record Counter(RewardType Type, Place Of, Naming Naming = Naming.None);
}
