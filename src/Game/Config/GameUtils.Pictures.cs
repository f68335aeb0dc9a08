/*
 * Builds the resource path of a picture from a name, type, rarity or state, and loads it at once
 * or as a task. Most methods end in LoadImage or LoadImageAsync, which pass the path to Assets.
 * Where a picture can be loaded both ways, a private path helper serves both, so that they look in
 * the same place. Some weapon and gear methods try a second, default picture when the first is
 * missing, and even that one can be null.
 */
using Gildrun.Data;

namespace Gildrun.Config;

// Where the pictures lie. A missing one is answered with null, and the caller decides what to show.
public static partial class GameUtils
{
    const string Elements = "Images/Gildrun/Element/";
    const string EquipmentIcons = "Images/Equipment/Icon/";

    /// <summary>The picture at a path; its name is what a downloaded bundle would know it by.</summary>
    public static Picture? LoadImage(string fileName, string path) => LoadImage(path);

    /// <summary>
    /// Accepts a null path and passes it on to Assets.Find, so callers with an optional path need
    /// no test of their own.
    /// </summary>
    public static Picture? LoadImage(string? path) => Assets.Find<Picture>(path);

    public static Task<Picture?> LoadImageAsync(string? path) => Assets.FindAsync<Picture>(path);

    public static Picture[] LoadAllImage(string path) => Assets.LoadFolder<Picture>(path);

    /// <summary>
    /// The flag works the other way round here: true gives the gray button and false the green one.
    /// </summary>
    public static Picture? LoadButtonGray(bool isEnable) => LoadButton("green", !isEnable);
    /// <summary>
    /// With false, this and the other colours below share one picture, btn_gray.
    /// </summary>
    public static Picture? LoadButtonBlue(bool isEnable) => LoadButton("blue", isEnable);
    public static Picture? LoadButtonRed(bool isEnable) => LoadButton("red", isEnable);
    public static Picture? LoadButtonGreen(bool isEnable) => LoadButton("green", isEnable);
    public static Picture? LoadButtonYellow(bool isEnable) => LoadButton("yellow", isEnable);

    /// <summary>
    /// The state is part of the file name: star_active or star_inactive.
    /// </summary>
    public static Picture? LoadStar(bool isActive) => LoadImage($"Images/UI/star_{Activity(isActive)}");
    public static Picture? LoadIconMission(bool isUnlock) => LoadImage($"Images/Missions/icon_mission_normal_{Activity(isUnlock)}");
    public static Picture? LoadKeyIcon(string keyName) => LoadImage($"Images/Gildrun/Common/key_{keyName}");

    public static Picture? LoadElementIcon(int elementType) => LoadImage($"{Elements}ic_element_{elementType}");
    public static Picture? LoadElementImg(int elementType) => LoadImage($"{Elements}element_{elementType}");
    public static Picture? LoadMedalIcon() => LoadImage($"{Elements}medal");
    public static Picture? LoadMedalBG() => LoadImage($"{Elements}hero_medal_bg");

    /// <summary>A player's picture, if it comes with the game. A stranger chose its name, which is never a path.</summary>
    public static Picture? LoadPlayerAvatar(string? name) =>
        name is { Length: > 0 } && name.All(char.IsAsciiLetter) ? LoadImage($"Images/Avatar/{name}") : null;

    public static Picture? LoadHeroAva(string heroNameCode) => LoadImage($"Images/Character/Heroes/Icon/{heroNameCode}");

    /// <summary>The hero as his card shows him, reaching to its edges.</summary>
    public static Picture? LoadHeroCard(string heroNameCode) => LoadImage($"Images/Character/Heroes/Card/{heroNameCode}");

    /// <summary>The hero's face in a round frame of its own, where no card stands around it.</summary>
    public static Picture? LoadHeroMedal(string heroNameCode) => LoadImage($"Images/Character/Heroes/Medal/{heroNameCode}");

    /// <summary>
    /// The name code gets a prefix in the file name: hero "Ann" is looked up as shard_Ann.
    /// </summary>
    public static Picture? LoadHeroShardIcon(string nameCode) => LoadImage(ShardPath(nameCode));
    public static Task<Picture?> LoadHeroShardIconAsync(string nameCode) => LoadImageAsync(ShardPath(nameCode));

    public static Picture? LoadPetSprite(string nameCode) => LoadImage(PetPath(nameCode));
    public static Task<Picture?> LoadPetSpriteAsync(string nameCode) => LoadImageAsync(PetPath(nameCode));
    /// <summary>
    /// Skill art has a folder of its own and the ending _skill, so PetPath does not serve here.
    /// </summary>
    public static Task<Picture?> LoadPetSkillImgAsync(string nameCode) => LoadImageAsync($"Images/Pet/PetSkillIcon/{nameCode}_skill");

    public static Picture? LoadImgPerkObject(string nameCode) => Assets.Load<Picture>(PerkPath(nameCode));
    public static Task<Picture?> LoadImgPerkObjectAsync(string nameCode) => LoadImageAsync(PerkPath(nameCode));

    /// <summary>The frame behind an item of a rarity.</summary>
    public static Picture? LoadImageItemByRarity(ItemRarity rarity) => LoadImage("Images/Frame/" + GetTrueRarity(rarity) switch
    {
        ItemRarity.UnCommon => "img_materialbox_bg_4",
        ItemRarity.Rare => "img_materialbox_bg_3",
        ItemRarity.Epic => "img_materialbox_bg_5",
        ItemRarity.Legendary => "img_materialbox_bg_6",
        ItemRarity.Mythical => "img_materialbox_bg_7",
        ItemRarity.Exalted => "img_materialbox_bg_8",
        _ => "bg_slot_item",
    });

    /// <summary>The first grade of the rarity's tier: Epic for Epic_2.</summary>
    public static ItemRarity GetTrueRarity(ItemRarity rarity) => Rarities.Tier(rarity);

    /// <summary>
    /// Weapons above Rare have finer art, unless they are special. A missing one can be answered with the default weapon's.
    /// </summary>
    public static Picture? LoadWeaponSprite(string nameCode, bool requireDefault, bool upperRarity = false, bool specialWeapon = false) =>
        LoadImage(WeaponPath(nameCode, upperRarity, specialWeapon)) ?? (requireDefault ? LoadDefaultWeaponImage() : null);

    /// <summary>
    /// Unlike LoadWeaponSprite, this has no fallback: a missing picture comes back as null, and the
    /// caller has to ask for the default itself.
    /// </summary>
    public static Task<Picture?> LoadWeaponSpriteAsync(string nameCode, bool upperRarity = false, bool specialWeapon = false) =>
        LoadImageAsync(WeaponPath(nameCode, upperRarity, specialWeapon));

    /// <summary>
    /// Falls back to the crossbow's picture if the weapon has none.
    /// </summary>
    public static Picture? LoadWeaponImage(string nameCode) => LoadWeaponSprite(nameCode, requireDefault: true);
    /// <summary>
    /// Passing a rarity flag, even false, also turns the fallback off, so a missing picture is null
    /// here, unlike in the overload with a name alone.
    /// </summary>
    public static Picture? LoadWeaponImage(string nameCode, bool upperRarity) =>
        LoadWeaponSprite(nameCode, requireDefault: false, upperRarity);
    /// <summary>
    /// Skins are looked up among the gear, not the weapons: "Bow" with skin "Gold" is
    /// Images/Equipment/Gear/Bow_Gold.
    /// </summary>
    public static Picture? LoadWeaponImageWithSkin(string nameCode, string skinName) => LoadEquipmentImage($"{nameCode}_{skinName}");
    /// <summary>
    /// Also lies in the gear folder, so the fallback of the weapon methods depends on a picture
    /// there.
    /// </summary>
    public static Picture? LoadDefaultWeaponImage() => LoadEquipmentImage("Crossbow");

    /// <summary>
    /// The picture in a hero's hand has its own folder, but the fallback is the same crossbow
    /// picture as elsewhere.
    /// </summary>
    public static Picture? LoadWeaponIngameSprite(string nameCode, bool requireDefault) =>
        LoadImage($"Images/Equipment/WeaponIngame/{nameCode}") ?? (requireDefault ? LoadDefaultWeaponImage() : null);

    /// <summary>
    /// A plain lookup without a default; the two flags only choose between the ordinary and the
    /// finer art.
    /// </summary>
    public static Picture? LoadEquipmentImage(string nameCode, bool upperRarity = false, bool specialWeapon = false) =>
        LoadImage(GearPath(nameCode, upperRarity, specialWeapon));

    public static Task<Picture?> LoadEquipmentImageAsync(string nameCode, bool upperRarity = false, bool specialWeapon = false) =>
        LoadImageAsync(GearPath(nameCode, upperRarity, specialWeapon));

    /// <summary>
    /// Gear art is sorted by hero class; if a class has none for this piece, the general picture of
    /// the slot stands in.
    /// </summary>
    public static Picture? LoadGearSprite(HeroClass heroClass, string nameCode, GearType slot) =>
        LoadImage($"Images/Gears/{heroClass}/{nameCode}") ?? LoadDefaultGearSprite(slot);

    public static Picture? LoadDefaultGearSprite(GearType slot) => LoadImage($"Images/Gears/Default/{slot}");

    /// <summary>
    /// The enum's name is the file name, so renaming an EquipmentType value loses its picture.
    /// </summary>
    public static Picture? LoadDefaultEquipmentImage(EquipmentType type) => LoadImage($"{EquipmentIcons}{type}");
    public static Picture? LoadDefaultEquipmentSmallIcon(string type) => LoadImage($"{EquipmentIcons}ic_{type}");
    public static Task<Picture?> LoadDefaultEquipmentSmallIconAsync(string type) => LoadImageAsync($"{EquipmentIcons}ic_{type}");
    /// <summary>
    /// Materials follow the naming of the small equipment icons: a code "Iron" is looked up as
    /// ic_Iron.
    /// </summary>
    public static Task<Picture?> LoadMaterialIconAsync(string nameCode) => LoadDefaultEquipmentSmallIconAsync(nameCode);

    /// <summary>
    /// Keeps the exalted rarity in the path, where the async form swaps it for the mythical one, so
    /// the two can show different art for the same stone.
    /// </summary>
    public static Picture? LoadAlchemyStoneImage(string nameCode, ItemRarity rarity) => LoadImage(StonePath(nameCode, rarity));

    /// <summary>In cells an exalted stone looks like a mythical one.</summary>
    public static Task<Picture?> LoadAlchemyStoneImageAsync(string nameCode, ItemRarity rarity) =>
        LoadImageAsync(StonePath(nameCode, rarity == ItemRarity.Exalted ? ItemRarity.Mythical : rarity));

    /// <summary>
    /// The colour counts only while enabled: "red" gives btn_red, or btn_gray when disabled.
    /// </summary>
    static Picture? LoadButton(string colour, bool isEnable) => LoadImage($"Images/UI/btn_{(isEnable ? colour : "gray")}");

    static string Activity(bool isActive) => isActive ? "active" : "inactive";

    static string ShardPath(string hero) => $"Images/Character/Heroes/Shards/shard_{hero}";

    static string PetPath(string pet) => $"Images/Pet/PetIcon/{pet}";

    static string PerkPath(string perk) => $"Images/Perk/{perk}";

    static string WeaponPath(string code, bool upper, bool special) => $"Images/Equipment/Weapon/{WeaponArtName(code, upper, special)}";
    /// <summary>
    /// Special outranks upper: "Bow" becomes Bow_2 with upper alone, but stays Bow if it is also
    /// special.
    /// </summary>
    static string WeaponArtName(string code, bool upper, bool special) => upper && !special ? $"{code}_2" : code;

    /// <summary>
    /// The same rule as for weapons but another ending: the finer art of "Helm" is Helm_1, not
    /// Helm_2.
    /// </summary>
    static string GearPath(string code, bool upper, bool special) => $"Images/Equipment/Gear/{code}{(upper && !special ? "_1" : "")}";

    /// <summary>
    /// Files exist per tier, not per grade, so the rarity is reduced first: a stone "Gem" of Epic_2
    /// is looked up as Gem_Epic.
    /// </summary>
    static string StonePath(string code, ItemRarity rarity) => $"Images/Alchemy/Gem/{code}_{GetTrueRarity(rarity)}";
}
