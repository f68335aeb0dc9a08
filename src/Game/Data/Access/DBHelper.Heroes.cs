/*
 * Joins the player's hero rows with the hero configs into models, and supplies the roster, the
 * selected hero and the starting hero. A model begins as a copy of config values, and an owned row
 * then adds uid, level, evolve and equipment. GetListHero builds new models each time, while
 * GetAllPlayersHeroModels hands out shared ones from two static caches. RefreshHeroModel keeps one
 * shared model in step with its row, and ReloadHeroCache drops the owned ones for a rebuild.
 */
using System.Diagnostics.CodeAnalysis;
using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public const string StartingHero = "Knight";
    /// <summary>
    /// Caps the evolve in the models and also ends the shard requirements in
    /// GetEvolveHeroShardRequire, so a change affects both.
    /// </summary>
    public const int HighestEvolve = 5;

    // The roster's models, built when it is first asked for.
    static OrderedDictionary<string, HeroModel>? s_OwnedHeroes;
    /// <summary>
    /// Holds models for all configs, owned heroes included; Roster leaves those out. That is why it
    /// can stay when a hero is unlocked and ReloadHeroCache does not touch it.
    /// </summary>
    static List<HeroModel>? s_LockedHeroes;

    public static List<DBPlayerHero> GetListPlayerHeros() => GetList<DBPlayerHero>();

    public static List<DBHeroConfig> GetListHeroConfigs() => GetList<DBHeroConfig>();

    public static DBPlayerHero? GetDBPlayerHeroById(string? heroUId)
    {
        var hero = GetItemById<DBPlayerHero>(heroUId);
        hero?.Normalize();
        return hero;
    }

    public static DBPlayerHero? GetDBPlayerHeroByNameCode(string? heroNameCode) => GetDBPlayerHeroByNameCode(null, heroNameCode);

    public static DBPlayerHero? GetDBPlayerHeroByNameCode(List<DBPlayerHero>? heroes, string? heroNameCode) =>
        First(row => row.hero_name_code == heroNameCode, heroes);

    public static DBHeroConfig? GetHeroConfigByNameCode(string? nameCode) => GetItemById<DBHeroConfig>(nameCode);

    public static DBHeroConfig? GetHeroConfigByNameCode(string? nameCode, List<DBHeroConfig> configs) =>
        configs.Find(row => row.hero_name_code == nameCode);

    public static DBHeroConfig? GetHeroConfigById(int heroId) => First<DBHeroConfig>(row => row.heroId == heroId);

    /// <summary>
    /// An empty table gives null, as there is nothing to pick from.
    /// </summary>
    public static DBHeroConfig? GetRandomHeroConfig() => GetListHeroConfigs() is [_, ..] heroes ? Dice.Pick(heroes) : null;

    public static void SavePlayerHero(DBPlayerHero? dbPlayerHero) => AddNewItem(dbPlayerHero);

    /// <summary>An empty list leaves the stored heroes alone: a player always has one.</summary>
    public static void ReplacePlayerHeros(List<DBPlayerHero>? dbPlayerHeros)
    {
        if (dbPlayerHeros is [_, ..]) ReplaceItems(dbPlayerHeros);
    }

    public static void SaveHeroConfigs(List<DBHeroConfig>? dbHeroConfigs) => SaveConfigs(dbHeroConfigs);

    public static void ForceReloadHeroConfigs() => s_Cache.AddItems(Database.GetList<DBHeroConfig>());

    /// <summary>The model of a hero that the player does not own.</summary>
    [return: NotNullIfNotNull(nameof(dbHero))]
    public static HeroModel? GetHeroFromConfig(DBHeroConfig? dbHero) => dbHero is null ? null : new HeroModel
    {
        m_HeroConfigId = dbHero.heroId,
        m_Name = dbHero.hero_name,
        m_NameCode = dbHero.hero_name_code,
        m_Rarity = (ItemRarity)dbHero.rarity,
        m_BaseDmg = dbHero.base_dmg,
        m_BaseHP = dbHero.base_hp,
        m_Crit = dbHero.crit_dmg,
        m_CritChance = dbHero.crit_chance,
        m_MoveSpeed = dbHero.base_move_speed,
        m_BasePower = dbHero.base_power,
        m_Data = dbHero.data,
    };

    public static HeroModel? GetHeroFromPlayerHero(DBPlayerHero? playerHero)
    {
        // The config supplies the base values, so a hero row whose name code has no config gives
        // no model.
        if (playerHero is null || GetHeroByNameCode(playerHero.hero_name_code) is not { } hero) return null;

        hero.m_PlayerHeroUId = playerHero.uid;
        hero.m_Level = playerHero.level;
        // A stored evolve of 7 shows as 5; the row itself keeps its number.
        hero.m_Evolve = Math.Min(playerHero.evolve, HighestEvolve);
        hero.m_IsUnlock = true;
        hero.m_PlayerEquipment = GetPlayerEquipment();
        return hero;
    }

    /// <summary>The player's hero of that name code; null while he has none.</summary>
    public static HeroModel? GetOwnedHero(string nameCode) => GetHeroFromPlayerHero(GetDBPlayerHeroByNameCode(nameCode));

    public static HeroModel? GetHeroFromPlayerHeroId(string? hero_uid) => GetHeroFromPlayerHero(GetDBPlayerHeroById(hero_uid));

    public static HeroModel? GetHeroByNameCode(string? nameCode) => GetHeroFromConfig(GetHeroConfigByNameCode(nameCode));

    /// <summary>New models of all heroes, the owned ones first.</summary>
    public static List<HeroModel> GetListHero() => Roster(BuildOwnedHeroes(), BuildLockedHeroes());

    /// <summary>The same roster from shared models: whoever changes one changes it for every screen.</summary>
    public static List<HeroModel> GetAllPlayersHeroModels()
    {
        // The uid is the key, so that RefreshHeroModel can swap a single model. Two rows with the
        // same uid would make the construction throw.
        s_OwnedHeroes ??= new(BuildOwnedHeroes().Select(hero => KeyValuePair.Create(hero.m_PlayerHeroUId, hero)));
        return Roster(s_OwnedHeroes.Values, s_LockedHeroes ??= BuildLockedHeroes());
    }

    /// <summary>
    /// The next GetAllPlayersHeroModels builds the owned models anew; models that a screen already
    /// holds are not updated.
    /// </summary>
    public static void ReloadHeroCache() => s_OwnedHeroes = null;

    /// <summary>The owned heroes. A player who has none is given the starting hero.</summary>
    public static List<HeroModel> GetListUnlockedHero()
    {
        // TryLoad is asked first, so that an empty list counts as "no heroes" only when it answers
        // true. A player must exist as well, since the new row carries his uid.
        if (TryLoad<DBPlayerHero>() && GetListPlayerHeros().Count == 0 && GetPlayer() is { } player)
        {
            var hero = DBPlayerHero.New(player.uid, StartingHero);
            Write("the starting hero", () =>
            {
                SavePlayerHero(hero);
                TaskCreator.AddTaskUpdateHeroId(hero.uid);
            });
        }
        // Built after the grant, so that the starting hero is already in the list.
        return BuildOwnedHeroes();
    }

    /// <summary>The selected hero; when the selection names none, the first owned one becomes it.</summary>
    public static HeroModel? GetCurrentHero()
    {
        // Null comes back when the stored uid matches no hero row or the hero has no config, and
        // the first owned hero then takes over.
        if (GetHeroFromPlayerHeroId(GamePlayerPrefs.GetCurHeroID()) is { } selected) return selected;

        var first = GetListUnlockedHero().FirstOrDefault();
        // Storing the choice lets the next call find it directly.
        GamePlayerPrefs.SaveCurHeroID(first?.m_PlayerHeroUId ?? "");
        return first;
    }

    /// <summary>
    /// The file name is the perk's enum name followed directly by the evolve, so renaming a
    /// PerkType value breaks the path to its icons.
    /// </summary>
    public static Picture? LoadIconHeroSkill(PerkType perk, int evolve) =>
        Assets.Find<Picture>($"Images/Character/Heroes/IconSkill/{perk}{evolve}");

    static List<HeroModel> BuildOwnedHeroes() => Models(GetListPlayerHeros(), GetHeroFromPlayerHero);

    /// <summary>
    /// Covers every config, not just heroes that are locked; Roster takes out the owned ones by
    /// name code.
    /// </summary>
    static List<HeroModel> BuildLockedHeroes() => Models(GetListHeroConfigs(), GetHeroFromConfig);

    // The rows stand as they were last written, which differs from one device to the next.
    static List<HeroModel> Roster(ICollection<HeroModel> owned, List<HeroModel> locked) =>
        [.. owned.OrderBy(hero => hero.m_HeroConfigId), .. locked.ExceptBy(owned.Select(hero => hero.m_NameCode), hero => hero.m_NameCode)];

    /// <summary>
    /// Does nothing before the shared roster exists, as building it reads the rows anyway. A new
    /// uid is added and a known one replaced; the place does not matter, since Roster sorts by
    /// config id.
    /// </summary>
    static void RefreshHeroModel(DBPlayerHero row)
    {
        if (s_OwnedHeroes is not null && GetHeroFromPlayerHero(row) is { } hero) s_OwnedHeroes[row.uid] = hero;
    }
}
