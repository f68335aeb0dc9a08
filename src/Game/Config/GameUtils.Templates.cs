using Gildrun.Data;

namespace Gildrun.Config;

// Where the templates lie, and the art that a model stands for. A missing one is answered with null.
public static partial class GameUtils
{
    const string Characters = "Prefabs/Gameplay/Characters/";
    const string Heroes = Characters + "Heroes/";

    /// <summary>The template at a path; its name is what a downloaded bundle would know it by.</summary>
    public static Template? LoadPrefabUI(string assetName, string path) => Template.Find(path);

    public static SoundClip? LoadAudio(string fileName, string path) => Assets.Find<SoundClip>(path);

    public static Template? LoadCharacterTutorial(string? name) => LoadFirst("Prefabs/UI/Tutorial/character_", name, "default");

    /// <summary>The hero's own template, or else the one that serves all.</summary>
    public static Template? LoadPrefabHero(HeroModel hero) =>
        Template.Find($"{Heroes}{hero.m_NameCode}/{hero.m_NameCode}") ?? Template.Find($"{Heroes}Hero");

    public static Template? LoadPrefabPet(string petNameCode) => Template.Find($"{Characters}Pet/{petNameCode}");

    public static Template? LoadPrefabZombie(EnemyNameCode enemyClass, string? skinName = null) =>
        LoadPrefabZombie($"{enemyClass}", skinName);

    public static Template? LoadPrefabZombie(string name, string? skinName = null) =>
        LoadFirst($"{Characters}Enemy/", Skinned(name, skinName), name);

    public static Template? LoadPrefabBoss(BossNameCode bossClass) => LoadPrefabBoss($"{bossClass}");

    public static Template? LoadPrefabBoss(string name, string? skinName = null) =>
        LoadFirst($"{Characters}Boss/", Skinned(name, skinName), name);

    public static Template? LoadPrefabEnemyBullet(string nameCode) => Template.Find($"{Characters}Enemy/EnemyBullet/e_bullet_{nameCode}");

    public static Template? LoadPrefabEnemyBullet(EnemyGunModel gun) => LoadPrefabEnemyBullet(gun.m_NameCode);

    public static Template? LoadPrefabZombiePose(EnemyNameCode enemyClass, BossNameCode bossClass) =>
        Template.Find("LevelDesign/CharacterPose/" + (bossClass != BossNameCode.None ? $"Boss/{bossClass}" : $"Enemy/{enemyClass}"));

    public static Template? LoadDefenseTarget(string? eventName) => LoadFirst($"{Characters}DefenseTarget/", eventName, "DefenseTarget");

    public static Template? LoadPrefabEnemyGroup() => Template.Find("LevelDesign/EnemyGroup");
    public static Template? LoadEndlessTower() => Template.Find($"{Characters}Endless/EndlessTower");
    public static Template? LoadPortal() => Template.Find("Prefabs/Gameplay/Effect/PortalGate/Portal");
    public static Template? LoadPrefabItemPerk() => Template.Find("Prefabs/UI/Perk/ItemPerk");
    public static Template? LoadPrefabPerkImage() => Template.Find("Prefabs/UI/Perk/PerkImage");

    /// <summary>A perk's image tells its level too.</summary>
    public static Template? LoadPrefabPerkLevelInfo() => LoadPrefabPerkImage();

    public static FigureData? LoadHeroSkeletonDataAsset(HeroModel hero) => LoadHeroSkeletonDataAsset(hero.m_NameCode);

    public static FigureData? LoadHeroSkeletonDataAsset(string nameCode) =>
        Assets.Find<FigureData>($"Anim/Hero/{nameCode}/{nameCode}_SkeletonData");

    public static Picture? LoadHeroAva(HeroModel hero) => LoadHeroAva(hero.m_NameCode);

    public static Picture? LoadSkillSprite(HeroSkill skill) =>
        LoadImage($"{Heroes}{skill.m_Class}/{skill.m_HeroNameCode}/{skill.m_NameCode}");

    public static Picture? LoadPassiveSkillSprite(HeroModel hero) => LoadImage($"{Heroes}{hero.m_NameCode}/icon_passive_{hero.m_NameCode}");

    /// <summary>The art of a weapon's rarity, else its plain art, else if required the default weapon's.</summary>
    public static Picture? LoadWeaponSprite(WeaponModel weapon, bool requireDefault) =>
        LoadWeaponSprite(ArtNameOf(weapon), requireDefault: false) ?? LoadWeaponSprite(weapon.m_NameCode, requireDefault);

    /// <summary>The same for a hero's hand.</summary>
    public static WeaponArt? LoadWeaponArt(WeaponModel weapon) =>
        Assets.Find<WeaponArt>(ArtNameOf(weapon)) ?? Assets.Find<WeaponArt>(weapon.m_NameCode);

    static string ArtNameOf(WeaponModel weapon) => WeaponArtName(
        weapon.m_NameCode, weapon.m_Rarity > ItemRarity.Rare, DBHelper.GetEquipmentByNameCode(weapon.m_NameCode)?.special > 0);

    /// <summary>The name of an enemy's template when it wears a skin.</summary>
    internal static string Skinned(string name, string? skinName) => string.IsNullOrEmpty(skinName) ? name : $"{name}_{skinName}";

    static Template? LoadFirst(string start, string? wanted, string otherwise) =>
        Template.Find(start + wanted) ?? Template.Find(start + otherwise);
}
