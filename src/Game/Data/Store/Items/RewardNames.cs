/*
 * Turns a reward into display text, mostly by building a text key from its type and code and
 * handing it to Texts.Of. Unnamed supplies the key for equipment and pets that carry no code,
 * while a known hero answers with its own name.
 */
using Gildrun.Core;
using Gildrun.Rules;
using static Gildrun.Data.RewardType;

namespace Gildrun.Data;

/// <summary>Finds the text that names a reward.</summary>
static class RewardNames
{
    /// <summary>
    /// These types answer an empty string, so callers must cope with a reward that has no name.
    /// </summary>
    static readonly HashSet<RewardType> s_Nameless =
    [
        shop_token, attack_boost, hp_boost, defense_boost, skin, skin_button, magnet, bomb, perk_chest, gold_chest, gacha_box, gold_magnet,
        equipment_special, merge_material, clan_token, clan_medal, clan_exp, endless_gem, pet_special,
    ];

    public static string Of(ItemRewardData reward)
    {
        string code = reward.e_name_code ?? "";
        // The nameless arm must stay above the last one, which takes whatever is left: gold
        // becomes Currency/gold, while a number outside the enum stops earlier at an empty string.
        return reward.type switch
        {
            hero => DBHelper.GetHeroByNameCode(code)?.GetName() ?? Texts.Of("Equipment/new_hero"),
            equipment => Texts.Of(code.Length > 0 ? $"Equipment/{code}" : Unnamed(reward)),
            pet => Texts.Of($"Pet/{(code.Length > 0 ? code : Unnamed(reward))}"),
            alchemy_stone => Texts.Of($"Alchemy/{(code.Length > 0 ? code : nameof(alchemy_stone))}"),
            material => Texts.Of($"Equipment/m_{(code == "" ? OfflineLogic.AnyOne : code)}"),
            element => Texts.Of($"Equipment/element_{reward.itemId}"),
            key => Texts.Of($"Currency/key_{reward.tokenName}"),
            bp_boost => Texts.Of($"Equipment/info_{code}", reward.value),
            var other when s_Nameless.Contains(other) || !Enum.IsDefined(other) => "",
            var other => Texts.Of($"Currency/{other.ToString().ToLowerInvariant()}"),
        };
    }

    /// <summary>
    /// A pet with select_item set and special 1 gives pet_select_, then its rarity, then _S.
    /// </summary>
    static string Unnamed(ItemRewardData reward) =>
        $"{reward.type}_{(reward.select_item ? "select" : "random")}_{reward.rarity}{(reward.special >= 1 ? "_S" : "")}";
}
