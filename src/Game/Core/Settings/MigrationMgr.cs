namespace Gildrun.Core;

/// <summary>Records which configuration version the installed game last ran with.</summary>
public static class MigrationMgr
{
    public static void RunMigration() => SetMigrationComplete();

    public static void SetMigrationComplete() => GamePlayerPrefs.SetInt(GamePlayerPrefs.PREF_CLIENT_LAST_VERSION, Constants.CONFIG_VERSION);
}
