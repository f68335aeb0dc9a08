/*
 * Reads and replaces the configuration tables of the local database. Single rows are looked up
 * through First, which answers null when nothing matches, while the save methods go through
 * ReplaceUnlessEmpty and swap the whole table.
 */
namespace Gildrun.Data;

public sealed partial class DBService
{
    public List<DBConfigVersion> GetConfigVersions() => GetList<DBConfigVersion>();

    public DBConfigVersion? GetConfigVersion(string name) => First<DBConfigVersion>("name = ?", name);

    public bool SaveConfigVersions(List<DBConfigVersion>? list) => ReplaceUnlessEmpty(list);

    public List<DBHeroConfig> GetHeros() => GetList<DBHeroConfig>();

    public DBHeroConfig? GetHeroById(int heroId) => First<DBHeroConfig>("heroId = ?", heroId);

    public DBErrorCode? GetError(int error_code) => First<DBErrorCode>("error_code = ?", error_code);

    public DBTutorial? GetTutorialByNameCode(string name_code) => First<DBTutorial>("name_code = ? collate nocase", name_code);

    /// <summary>
    /// The column's name is an SQL keyword, hence the quotes around it.
    /// </summary>
    public DBTutorial? GetTutorialByTrigger(string trigger) => First<DBTutorial>("\"trigger\" = ? collate nocase", trigger);

    public List<DBTutorialAction> GetTutorialActions(int tutorialId) => m_Database.Select<DBTutorialAction>("tutorialId = ?", tutorialId);

    public DBWatchAdReward? GetWatchAdReward(string location) => First<DBWatchAdReward>("location = ? collate nocase", location);

    public List<DBWatchAdReward> GetListWatchAdReward() => GetList<DBWatchAdReward>();

    public bool SaveEnemyConfigs(List<DBEnemy>? list) => ReplaceUnlessEmpty(list);

    public List<DBEnemy> GetEnemyConfigs() => GetList<DBEnemy>();

    public DBEnemy? GetEnemyConfigByNameCode(string name_code) => First<DBEnemy>("name_code = ?", name_code);

    /// <summary>
    /// Bosses are found by the same name_code column as other enemies.
    /// </summary>
    public DBEnemy? GetEnemyConfigByBossClass(string boss_class) => GetEnemyConfigByNameCode(boss_class);

    /// <summary>
    /// The condition is SQL text, and each ? in it takes the next of the values, so values stay out
    /// of the text.
    /// </summary>
    T? First<T>(string where, params object?[] values) where T : class => m_Database.Select<T>(where, values).FirstOrDefault();

    /// <summary>
    /// A null or empty list leaves the table alone and still answers true; false means that the
    /// write failed and the old rows remain.
    /// </summary>
    bool ReplaceUnlessEmpty<T>(List<T>? list) where T : class, CachableObject => list is not { Count: > 0 } || ReplaceItems(list);
}
