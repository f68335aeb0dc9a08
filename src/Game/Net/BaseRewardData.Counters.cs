/*
 * Lists the plain int amounts of a reward record in one table, pairing a RewardType with a
 * delegate that returns the field by reference. The record's other methods loop over this table to
 * copy, add, scale or read amounts, so a field listed here takes part without code of its own. The
 * two flags on a row keep it out of AddReward or Multiple, while ImportFrom and CopyCounters leave
 * out certain types by name.
 */
using Gildrun.Data;

namespace Gildrun.Net;

public partial class BaseRewardData
{
    /// <summary>
    /// The ref return lets one lambda serve for both reading and writing, as in counter.In(this) =
    /// counter.In(other).
    /// </summary>
    delegate ref int Field(BaseRewardData reward);

    /// <summary>
    /// Both flags default to true. Under Multiple(3), 2 gold become 6 but 2 rune stay 2. Under
    /// AddReward, 3 bp_token stay 3 whatever the other record holds, though Multiple does scale
    /// them. A type and its field may differ in name, as event_pieces and puzzle_piece do.
    /// </summary>
    static readonly Counter[] s_Counters =
    [
        new(RewardType.gold, r => ref r.gold),
        new(RewardType.ruby, r => ref r.ruby),
        new(RewardType.exp, r => ref r.exp),
        new(RewardType.stamina, r => ref r.stamina),
        new(RewardType.revive, r => ref r.revive),
        new(RewardType.trophy, r => ref r.trophy),
        new(RewardType.medal, r => ref r.medal),
        new(RewardType.health_kit, r => ref r.healthKit),
        new(RewardType.skin_button, r => ref r.skin_button),
        new(RewardType.challenge_token, r => ref r.challenge_token),
        new(RewardType.daily_quest_token, r => ref r.daily_quest_token),
        new(RewardType.weekly_quest_token, r => ref r.weekly_quest_token),
        new(RewardType.season_event_token, r => ref r.season_event_token),
        new(RewardType.season_event_coin, r => ref r.season_event_coin),
        new(RewardType.mini_event_monopoly_token, r => ref r.mini_event_monopoly_token),
        new(RewardType.mini_event_monopoly_elective_dice, r => ref r.mini_event_monopoly_elective_dice),
        new(RewardType.mini_event_whackamole_token, r => ref r.mini_event_whackamole_token),
        new(RewardType.mini_event_bouncewick_token, r => ref r.mini_event_bouncewick_token),
        new(RewardType.clan_token, r => ref r.clan_token),
        new(RewardType.clan_medal, r => ref r.clan_medal),
        new(RewardType.clan_exp, r => ref r.clan_exp),
        new(RewardType.pet_material, r => ref r.pet_material),
        new(RewardType.pet_evolve_material, r => ref r.pet_evolve_material),
        new(RewardType.skip_ads_token, r => ref r.skip_ads_token),
        new(RewardType.graveyard_pickaxe, r => ref r.graveyard_pickaxe),
        new(RewardType.graveyard_sword, r => ref r.graveyard_sword),
        new(RewardType.graveyard_TNT, r => ref r.graveyard_TNT),
        new(RewardType.training_material, r => ref r.training_material),
        new(RewardType.training_special_material, r => ref r.training_special_material),
        new(RewardType.hero_material, r => ref r.hero_material, Scaled: false),
        new(RewardType.hero_upgrade, r => ref r.hero_upgrade, Scaled: false),
        new(RewardType.rune, r => ref r.rune, Scaled: false),
        new(RewardType.arena_token, r => ref r.arena_token, Scaled: false),
        new(RewardType.arena_point, r => ref r.arena_point, Scaled: false),
        new(RewardType.arena_ticket, r => ref r.arena_ticket, Scaled: false),
        new(RewardType.event_item, r => ref r.event_item, Scaled: false),
        new(RewardType.event_pieces, r => ref r.puzzle_piece, Scaled: false),
        new(RewardType.spin, r => ref r.spin, Scaled: false),
        new(RewardType.bp_token, r => ref r.bp_token, Summed: false),
        new(RewardType.shop_token, r => ref r.shop_token, Summed: false, Scaled: false),
    ];

    /// <summary>
    /// Takes the first row that matches, and First throws when the type has no row in the table.
    /// </summary>
    int AmountOf(RewardType type) => s_Counters.First(counter => counter.Type == type).In(this);

    /// <summary>A plain amount of the record, and whether <see cref="AddReward"/> and <see cref="Multiple"/> touch it.</summary>
    sealed record Counter(RewardType Type, Field In, bool Summed = true, bool Scaled = true);
}
