/*
 * Decides how a reward is drawn, without drawing it: Of takes the reward's type and either
 * computes a look from its code, rarity or token name, or reads a fixed one from s_Plain. Gear,
 * Stone and Pet do the work for named pieces and can be called directly when there is a code and a
 * grade but no reward. Icons may be null, so whoever draws a look must cope with a missing
 * picture.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.SeasonEvents;
using static Gildrun.Data.ItemRarity;
using static Gildrun.Data.RewardType;

namespace Gildrun.Meta.Rewards;

/// <summary>How a reward is pictured: its icon, the grade of its frame, a sign on the icon, and whether it has an amount.</summary>
public readonly record struct RewardLook(Picture? Icon, ItemRarity Grade, Picture? Sign = null, bool IsCounted = true)
{
    const string Weapon = "weapon";

    /// <summary>
    /// Types whose look depends on nothing but the type. Paths are relative to the Images folder,
    /// which the Image method puts in front. Of comes here only after its own arms, so an entry for
    /// a type that has an arm there would have no effect.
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
        [medal] = ("Gildrun/Element/medal", Common),
        [spin] = ("UI/event_spin", Common),
        [event_pieces] = ("UI/event_pieces", Common),
        [shop_token] = ("Shop/shop_token", Common),
        [health_kit] = ("UI/health_kit", Common),
        [bp_token] = ("BattlePass/ic_bp_token", Common),
        [skin_button] = ("GildRun/Skin/skin_button", Common),
        [event_item] = ("UI/icon_event_item", Common),
        [challenge_token] = ("UI/challenge_token", Epic),
        [rune] = ("UI/rune", Legendary),
        [daily_quest_token] = ("UI/daily_quest_token", Epic),
        [weekly_quest_token] = ("UI/weekly_quest_token", Epic),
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

    /// <summary>The perk that a stone strengthens.</summary>
    public Picture? Perk { get; init; }

    /// <summary>
    /// Named pieces go to Gear, Stone or Pet, while the same types without a code get a picture
    /// that stands for any such piece. A type that has neither an arm nor an entry in s_Plain ends
    /// as a Common look without an icon that still counts its amount.
    /// </summary>
    public static RewardLook Of(ItemRewardData reward)
    {
        string code = reward.e_name_code ?? "";
        bool isNamed = code != "";
        // The cast does not check its number, so a rarity outside the enum goes on into the frame
        // and the picture paths as it is.
        var grade = (ItemRarity)reward.rarity;
        // Each arm with isNamed must stand before the bare arm of its type, or the code would be
        // ignored. For a shard the reward's rarity is handed on only if the player selects the
        // hero; otherwise Common is, and both give way to the grade in the hero's own config.
        return reward.type switch
        {
            shard => Shard(reward.HeroCode, reward.select_item ? grade : Common),
            hero => new(GameUtils.LoadHeroAva(reward.HeroCode), GradeOfHero(reward.HeroCode, Common)),
            equipment when isNamed => Gear(code, grade, reward.e_slot_type),
            equipment => new(Image($"Equipment/Gear/random_equipment_{GameUtils.GetTrueRarity(grade)}"), grade),
            alchemy_stone when isNamed => Stone(code, grade),
            alchemy_stone => new(Image($"Alchemy/random_alchemy_{GameUtils.GetTrueRarity(grade)}"), grade),
            pet when isNamed => Pet(code, grade),
            pet => new(Image("Other/Pet/gold_pet_chest"), grade),
            chest => new(null, Common, IsCounted: false),
            element => new(GameUtils.LoadElementImg(reward.itemId), Common),
            equipment_special => new(Image($"Equipment/Gear/random_equipment_{Epic}"), Epic),
            pet_special => new(Image("Other/Pet/gold_pet_chest"), Epic),
            gacha_box => new(Image("Chest/ChestWood"), Common),
            material => new(Image("UI/bg_material"), Common, GameUtils.LoadDefaultEquipmentSmallIcon(isNamed ? code : "random")),
            token => new(Image($"Event/token_{reward.tokenName}"), Common),
            key => new(Image($"UI/key_{reward.tokenName}"), GradeOfKey(reward.tokenName)),
            season_event_token => new(SeasonEventArt.Token, Epic),
            season_event_coin => new(SeasonEventArt.Coin, Rare),
            var kind when s_Plain.TryGetValue(kind, out var plain) => new(Image(plain.Path), plain.Grade, IsCounted: kind != remove_ads),
            _ => new(null, Common),
        };
    }

    /// <summary>Merge material, which has no art of its own, shows the sign of its slot; unknown gear has no icon.</summary>
    public static RewardLook Gear(string code, ItemRarity grade, string? slot = null)
    {
        // Without a row in the database there is only a slot to show. For merge material the slot
        // read from the code replaces the one that the caller passed; for other unknown codes the
        // caller's slot is used, and with none the icon is null.
        if (DBHelper.GetEquipmentByNameCode(code) is not { } row)
        {
            if (EquipmentUtils.IsMergeMaterial(code)) slot = EquipmentUtils.GetMergeMaterialSlotType(code).ToString();
            return new(slot is null ? null : GameUtils.LoadDefaultEquipmentSmallIcon(slot), grade, IsCounted: false);
        }
        // Both flags choose among variants of the art. The comparison relies on the numeric order
        // of ItemRarity, so a new grade must be put in its right place there. Where a piece other
        // than a weapon has no picture for its variant, the plain picture of the same code is
        // tried.
        bool isUpper = grade >= Epic, isSpecial = row.special > 0;
        var icon = row.type == Weapon
            ? GameUtils.LoadWeaponSprite(code, requireDefault: true, isUpper, isSpecial)
            : GameUtils.LoadEquipmentImage(code, isUpper, isSpecial) ?? GameUtils.LoadEquipmentImage(code);
        return new(icon, grade, IsCounted: false);
    }

    /// <summary>
    /// An unknown stone gives default, which skips the default values of the constructor: no icon,
    /// grade zero and IsCounted false, unlike the last arm of Of.
    /// </summary>
    public static RewardLook Stone(string code, ItemRarity grade) => DBHelper.GetAlchemyStoneByNameCode(code) is { } row
        ? new(GameUtils.LoadAlchemyStoneImage(code, grade), grade, IsCounted: false) { Perk = Image($"Perk/{row.perk_support}") }
        : default;

    /// <summary>
    /// No row is looked up here, so an unknown code still keeps the grade that was passed, and only
    /// its icon depends on what LoadPetSprite finds.
    /// </summary>
    public static RewardLook Pet(string code, ItemRarity grade) => new(GameUtils.LoadPetSprite(code), grade, IsCounted: false);

    /// <summary>The bare picture of a weapon or any other piece of gear.</summary>
    public static Picture? OfPiece(string nameCode) => Of(new ItemRewardData { type = RewardType.equipment, e_name_code = nameCode }).Icon;

    /// <summary>The steps within a grade are gems on its frame.</summary>
    public static Picture? GetBgRaritySprite(ItemRarity grade) =>
        Assets.Find<Picture>($"frame/{(int)grade}") ?? Assets.Load<Picture>("frame/0");

    /// <summary>The ribbon behind a title, in the colour of the grade's tier.</summary>
    public static Picture? GetTitleBgByRarity(ItemRarity grade) => Assets.Load<Picture>($"Images/UI/rarity_title_{Rarities.Tier(grade)}");

    public static string LevelText(int level) => Texts.Of("Common/level_number", level);

    static Picture? Image(string path) => GameUtils.LoadImage($"Images/{path}");

    /// <summary>
    /// An empty code means a shard of no particular hero and takes the "random" icon. The second
    /// argument is its grade whenever no hero config is found.
    /// </summary>
    static RewardLook Shard(string heroCode, ItemRarity ofAnyHero) =>
        new(GameUtils.LoadHeroShardIcon(heroCode == "" ? "random" : heroCode), GradeOfHero(heroCode, ofAnyHero));

    /// <summary>
    /// The cast to a nullable grade lets a missing config come through as null, so that the
    /// fallback applies instead of grade zero.
    /// </summary>
    static ItemRarity GradeOfHero(string code, ItemRarity otherwise) =>
        (ItemRarity?)DBHelper.GetHeroConfigByNameCode(code)?.rarity ?? otherwise;

    /// <summary>
    /// The match is exact and minds upper and lower case. Every other name, and null, gives Common.
    /// </summary>
    static ItemRarity GradeOfKey(string? name) => name switch
    {
        "gold" or "pet_gold" => Epic,
        "silver" or "pet_silver" => Rare,
        _ => Common,
    };
}
