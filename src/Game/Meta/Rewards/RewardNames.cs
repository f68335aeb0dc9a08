/*
 * Picks a text key and a category for each type of reward and has LanguageUtils look up the name.
 * Types without a name give an empty string, which callers must expect.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using static Gildrun.Data.RewardType;

namespace Gildrun.Meta.Rewards;

/// <summary>Finds the text that names a reward.</summary>
static class RewardNames
{
    const string EquipmentTexts = "Equipment";
    const string CurrencyTexts = "Currency";
    const string PetTexts = "Pet";

    /// <summary>
    /// Checked before the general arm of Of, which would otherwise look up a currency text under
    /// the type's own name.
    /// </summary>
    static readonly HashSet<RewardType> s_Nameless =
    [
        shop_token, attack_boost, hp_boost, defense_boost, skin, skin_button, magnet, bomb, perk_chest, gold_chest, gacha_box, gold_magnet,
        equipment_special, merge_material, clan_token, clan_medal, clan_exp, endless_gem, pet_special,
    ];

    public static string Of(ItemRewardData reward)
    {
        string code = reward.e_name_code ?? "";
        // Named pieces use their code as the key, unnamed ones a key made from their type. The
        // text of bp_boost is a format string that reward.value fills in. The last arm turns ruby
        // into the key "ruby" among the currency texts.
        return reward.type switch
        {
            hero => DBHelper.GetHeroByNameCode(code)?.m_Name ?? Words("new_hero", EquipmentTexts),
            equipment => code.Length > 0 ? Words(code, EquipmentTexts) : Words(Unnamed(reward), "Default"),
            pet => Words(code.Length > 0 ? code : Unnamed(reward), PetTexts),
            alchemy_stone => Words(code.Length > 0 ? code : nameof(alchemy_stone), "Alchemy"),
            material => Words($"m_{(code == "" ? OfflineLogic.AnyOne : code)}", EquipmentTexts),
            element => Words($"element_{reward.itemId}", EquipmentTexts),
            key => Words($"key_{reward.tokenName}", CurrencyTexts),
            bp_boost => string.Format(Words($"info_{code}", EquipmentTexts), reward.value),
            var other when s_Nameless.Contains(other) || !Enum.IsDefined(other) => "",
            var other => Words(other.ToString().ToLowerInvariant(), CurrencyTexts),
        };
    }

    /// <summary>
    /// Equipment of rarity 3 that the player may select, with special 1, gives
    /// "equipment_select_3_S"; without either it is "equipment_random_3".
    /// </summary>
    static string Unnamed(ItemRewardData reward) =>
        $"{reward.type}_{(reward.select_item ? "select" : "random")}_{reward.rarity}{(reward.special >= 1 ? "_S" : "")}";

    static string Words(string textKey, string category) => LanguageUtils.GetLocalizeShort(textKey, category);
}
