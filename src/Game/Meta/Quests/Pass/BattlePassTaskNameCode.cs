/*
 * Names the deeds that tasks refer to, and pairs such a name with an amount in TaskModel, 1 unless
 * given. The names are plain strings, so their order here has no meaning and nothing in the code
 * ties a deed to its counting.
 */
namespace Gildrun.Meta.Quests;

/// <summary>So much of one deed of <see cref="BattlePassTaskNameCode"/>.</summary>
public readonly record struct TaskModel(string taskName, int value = 1);

/// <summary>The deeds that a task of the pass can name. Runs, kills and bosses are counted; the others are words of the tables.</summary>
public static class BattlePassTaskNameCode
{
    /// <summary>
    /// The value is the identifier itself, here the text KillEnemy. Renaming a constant therefore
    /// changes its text too, and tables that hold the old word no longer match it.
    /// </summary>
    public const string KillEnemy = nameof(KillEnemy);
    public const string ClearWorldAnyEvent = nameof(ClearWorldAnyEvent);
    public const string PlayRun = nameof(PlayRun);
    public const string KillBoss = nameof(KillBoss);
    public const string KillEnemyAnyEvent = nameof(KillEnemyAnyEvent);
    public const string KillEnemyNoDamage = nameof(KillEnemyNoDamage);
    public const string PlayEvent = nameof(PlayEvent);
    /// <summary>
    /// The world number is part of the text and is not parsed here. This deed has a constant for
    /// each of the worlds 1 to 4; another world needs its own.
    /// </summary>
    public const string KillBossNoDamageWorld1 = nameof(KillBossNoDamageWorld1);
    /// <summary>
    /// Of this deed there are constants for worlds 2 and 3 only.
    /// </summary>
    public const string ClearWorldHPAbove50PWorld2 = nameof(ClearWorldHPAbove50PWorld2);
    public const string ClearRoomsNoDamage = nameof(ClearRoomsNoDamage);
    public const string ClearWorldMaxHitsWorld1 = nameof(ClearWorldMaxHitsWorld1);
    public const string CharacterPromote = nameof(CharacterPromote);
    public const string ClearWorldEventToxicDungeon = nameof(ClearWorldEventToxicDungeon);
    public const string ClearWorldEventFireDungeon = nameof(ClearWorldEventFireDungeon);
    public const string ClearWorldEventIronDungeon = nameof(ClearWorldEventIronDungeon);
    public const string KillBossNoDamageWorld2 = nameof(KillBossNoDamageWorld2);
    public const string ClearWorldHPAbove50PWorld3 = nameof(ClearWorldHPAbove50PWorld3);
    public const string KillBossAnyEvent = nameof(KillBossAnyEvent);
    public const string ClearWorldEventIceDungeon = nameof(ClearWorldEventIceDungeon);
    public const string ClearWorldMaxHitsWorld2 = nameof(ClearWorldMaxHitsWorld2);
    public const string KillBossEventBossDungeon = nameof(KillBossEventBossDungeon);
    public const string ClearWorldMaxHitsWorld3 = nameof(ClearWorldMaxHitsWorld3);
    public const string KillBossNoDamageWorld3 = nameof(KillBossNoDamageWorld3);
    public const string KillBossNoDamageWorld4 = nameof(KillBossNoDamageWorld4);
    public const string ClearWorldMaxHitsWorld4 = nameof(ClearWorldMaxHitsWorld4);
    public const string KillBossWeekendDungeon20 = nameof(KillBossWeekendDungeon20);
}
