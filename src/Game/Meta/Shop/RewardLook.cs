/*
 * Turns a granted reward into what is needed to picture it. Of switches on the reward's type:
 * heroes, shards, gear, stones, pets, chests and keys are worked out from the reward's own fields,
 * while types with one fixed picture come from the s_Plain table. The grade is taken from the
 * reward, from the hero's config row or from a constant, depending on the type. A type that
 * neither the switch nor the table covers gets no icon and the grade Common.
 */
using Gildrun.Config;
using Gildrun.Data.Access;
using Gildrun.Data.Store.Items;
using static Gildrun.Data.Store.Items.ItemRarity;
using static Gildrun.Meta.Shop.RewardType;

namespace Gildrun.Meta.Shop;

/// <summary>How a reward is pictured: its icon, the grade of its frame, a small sign for a corner, and whether it has an amount.</summary>
public readonly record struct RewardLook(Picture? Icon, ItemRarity Grade, Picture? Sign = null, bool IsCounted = true)
{
    const string Weapon = "weapon";

    /// <summary>
    /// Paths are relative to Images/, which Image puts in front. Of looks here only after its own
    /// arms, so an entry for a type that has an arm there, such as chest, would have no effect.
    /// </summary>
    static readonly Dictionary<RewardType, (string Path, ItemRarity Grade)> s_Plain = new()
    {
        [gold] = ("UI/icon_gold", Rare),
        [exp] = ("UI/icon_exp", Rare),
        [ruby] = ("UI/icon_ruby", Legendary),
        [hero_material] = ("UI/hero_material", Rare),
        [hero_upgrade] = ("UI/hero_upgrade", Legendary),
        [revive] = ("UI/revive_token", Epic),
        [stamina] = ("UI/icon_stamina", Rare),
        [trophy] = ("Arena/trophy", Common),
        [arena_token] = ("UI/pvp_coin", Common),
        [arena_ticket] = ("UI/pvp_ticket", Common),
        [arena_point] = ("UI/icon_pvp_point", Common),
        [shop_token] = ("Shop/shop_token", Common),
        [health_kit] = ("UI/health_kit", Common),
        [bp_token] = ("BattlePass/ic_bp_token", Common),
        [skin_button] = ("GildRun/Skin/skin_button", Common),
        [event_item] = ("UI/icon_event_item", Common),
        [challenge_token] = ("UI/challenge_token", Epic),
        [rune] = ("UI/rune", Legendary),
        [daily_quest_token] = ("UI/daily_quest_token", Epic),
        [weekly_quest_token] = ("UI/weekly_quest_token", Epic),
        [season_event_token] = ("SeasonEvent/EventTokenIc/event_token_", Epic),
        [season_event_coin] = ("SeasonEvent/EventTokenIc/event_coin_", Rare),
        [remove_ads] = ("UI/icon_remove_ads", Legendary),
        [mini_event_monopoly_token] = ("UI/mini_event_monopoly_token", Epic),
        [mini_event_monopoly_elective_dice] = ("UI/mini_event_monopoly_elective_dice", Legendary),
        [mini_event_whackamole_token] = ("UI/mini_event_whackamole_token", Epic),
        [mini_event_bouncewick_token] = ("UI/mini_event_bouncewick_token", Epic),
        [clan_token] = ("UI/icon_clan_token", Epic),
        [clan_medal] = ("UI/icon_clan_medal", Epic),
        [clan_exp] = ("UI/icon_clan_exp", Common),
        [pet_material] = ("UI/icon_pet_material", Rare),
        [pet_evolve_material] = ("UI/icon_pet_evolve_material", Legendary),
        [skip_ads_token] = ("UI/icon_skip_ads_token", Epic),
        [graveyard_pickaxe] = ("UI/graveyard_pickaxe", Epic),
        [graveyard_sword] = ("UI/graveyard_sword", Epic),
        [graveyard_TNT] = ("UI/graveyard_TNT", Epic),
        [training_material] = ("UI/training_material", UnCommon),
        [training_special_material] = ("UI/training_special_material", Rare),
    };

    /// <summary>
    /// Arms are tried from the top, so one guarded by isNamed must stay above the unguarded arm of
    /// its type, which pictures an unspecified item. Equipment without a code gets the
    /// random_equipment_ picture of its grade and is counted; with a code it goes to Gear and is
    /// not.
    /// </summary>
    public static RewardLook Of(ItemRewardData reward)
    {
        // A null code is treated as an empty one, so both mean an unnamed item.
        string code = reward.e_name_code ?? "";
        bool isNamed = code != "";
        var grade = (ItemRarity)reward.rarity;
        return reward.type switch
        {
            shard => Shard(reward.HeroCode, reward.select_item ? grade : Common),
            hero => new(GameUtils.LoadHeroAva(reward.HeroCode), GradeOfHero(reward.HeroCode, Common)),
            equipment when isNamed => Gear(code, grade),
            equipment => new(Image($"Equipment/Gear/random_equipment_{GameUtils.GetTrueRarity(grade)}"), grade),
            alchemy_stone when isNamed => new(GameUtils.LoadAlchemyStoneImage(code, grade), grade, IsCounted: false),
            alchemy_stone => new(Image($"Alchemy/random_alchemy_{GameUtils.GetTrueRarity(grade)}"), grade),
            pet when isNamed => new(GameUtils.LoadPetSprite(code), grade, IsCounted: false),
            pet => new(Image("Other/Pet/gold_pet_chest"), grade),
            chest => new(Image($"Chest/{reward.chestType}") ?? Image("Chest/ChestSilver"), Common, IsCounted: false),
            material => new(Image("UI/bg_material"), Common, GameUtils.LoadDefaultEquipmentSmallIcon(isNamed ? code : "random")),
            token => new(Image($"Event/token_{reward.tokenName}"), Common),
            key => new(Image($"UI/key_{reward.tokenName}"), GradeOfKey(reward.tokenName)),
            var kind when s_Plain.TryGetValue(kind, out var plain) => new(Image(plain.Path), plain.Grade, IsCounted: kind != remove_ads),
            _ => new(null, Common),
        };
    }

    static Picture? Image(string path) => GameUtils.LoadImage($"Images/{path}");

    /// <summary>
    /// An empty hero code loads the random icon. The grade falls back to ofAnyHero when no config
    /// row matches; Of passes the reward's own grade there only if select_item is set, and Common
    /// otherwise.
    /// </summary>
    static RewardLook Shard(string heroCode, ItemRarity ofAnyHero) =>
        new(GameUtils.LoadHeroShardIcon(heroCode == "" ? "random" : heroCode), GradeOfHero(heroCode, ofAnyHero));

    static RewardLook Gear(string code, ItemRarity grade)
    {
        var row = DBHelper.GetEquipmentByNameCode(code);
        // With no row for the code, special is null and its comparison with 0 is false. The type
        // is null as well, so such an item takes the equipment picture below, as one that is not
        // special.
        bool isUpper = grade >= Epic, isSpecial = row?.special > 0;
        var icon = row?.type == Weapon
            ? GameUtils.LoadWeaponSprite(code, requireDefault: true, isUpper, isSpecial)
            : GameUtils.LoadEquipmentImage(code, isUpper, isSpecial);
        return new(icon, grade, IsCounted: false);
    }

    /// <summary>
    /// A hero without a config row yields a null rarity, which stays null through the nullable cast
    /// and lets otherwise take over.
    /// </summary>
    static ItemRarity GradeOfHero(string code, ItemRarity otherwise) =>
        (ItemRarity?)DBHelper.GetHeroConfigByNameCode(code)?.rarity ?? otherwise;

    /// <summary>
    /// The same name also ends the icon's path in Of: pet_gold loads UI/key_pet_gold and is Epic.
    /// Null or an unlisted name is Common.
    /// </summary>
    static ItemRarity GradeOfKey(string? name) => name switch
    {
        "gold" or "pet_gold" => Epic,
        "silver" or "pet_silver" => Rare,
        _ => Common,
    };
}
