/*
 * Builds the rich-text explanation of a reward: a bold name, and under it a localized text whose
 * key is put together from the reward's type and details. Of joins the two halves that
 * GetRewardName and Explain give, and falls back to the explanation alone where a title would be
 * empty or repeated.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using static Gildrun.Data.RewardType;

namespace Gildrun.Meta.Rewards;

/// <summary>Finds the text that explains a reward.</summary>
static class RewardInfos
{
    /// <summary>
    /// For these types Explain gives an empty text without a lookup, and Of then returns that empty
    /// text, leaving the name out too.
    /// </summary>
    static readonly HashSet<RewardType> s_Unexplained =
    [
        shop_token, attack_boost, hp_boost, defense_boost, skin_button, magnet, bomb, perk_chest, gold_chest, gacha_box, gold_magnet,
        remove_ads, equipment_special, merge_material, endless_gem, pet_special,
    ];

    /// <summary>What it is called, and under that what it is for.</summary>
    public static string Of(ItemRewardData reward)
    {
        string name = reward.GetRewardName(), info = Explain(reward);
        return name == "" || info == "" || IsNamedByInfo(reward) ? info : $"<b>{name}</b>\n{info}";
    }

    /// <summary>
    /// Explain gives these types a text that names the thing itself. Equipment with a code, for
    /// one, is explained by GetRewardName, so a bold title would show the same words twice.
    /// </summary>
    static bool IsNamedByInfo(ItemRewardData reward) => reward.type is shard or hero or equipment or alchemy_stone or pet or element or bp_boost;

    static string Explain(ItemRewardData reward)
    {
        string code = reward.e_name_code ?? "";
        // The order of the arms matters: a coded piece must be caught before the select/random
        // text of its type. The last arm builds the key from the lower-case type name, so gold
        // asks for "info_gold"; a number that is no defined type gives "" before it gets there.
        return reward.type switch
        {
            shard => $"{Texts.Of("Info_Item/info_hero_shard")} {DBHelper.GetHeroByNameCode(reward.HeroCode)?.GetName()}".TrimEnd(),
            hero => DBHelper.GetHeroByNameCode(reward.HeroCode)?.GetName() ?? Texts.Of("Equipment/hero"),
            equipment or alchemy_stone or pet when code != "" => reward.GetRewardName(),
            equipment or alchemy_stone or pet =>
                Texts.Of($"Info_Item/info_{reward.type}_{(reward.select_item ? "select" : "random")}_{reward.rarity}")
                + (reward.special >= 1 ? " S" : ""),
            material => Texts.Of($"Info_Item/info_m_{(code == "" ? OfflineLogic.AnyOne : code)}"),
            element => Texts.Of($"Info_Item/info_element_{reward.itemId}"),
            key => Texts.Of($"Info_Item/info_key_{reward.tokenName}"),
            bp_boost => Texts.Of($"Info_Item/info_{code}", reward.value),
            skin => Texts.Of($"Info_Item/skin_{code}"),
            var other when s_Unexplained.Contains(other) || !Enum.IsDefined(other) => "",
            var other => Texts.Of($"Info_Item/info_{other.ToString().ToLowerInvariant()}"),
        };
    }
}
