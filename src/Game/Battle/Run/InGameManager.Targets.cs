/*
 * Keeps the current battle's list of decoys and answers which target an enemy goes for. Without a
 * battle the list calls do nothing, and without a hero there is no target.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Run;

// Whom the enemies go for.
public sealed partial class InGameManager
{
    public static void AddHeroForcedIllusion(HeroForcedIllusionController decoy)
    {
        // A decoy is listed once however often it is added, so a single removal is enough.
        if (Battle is { } battle && !battle.m_ListForcedIllusion.Contains(decoy)) battle.m_ListForcedIllusion.Add(decoy);
    }

    public static void RemoveHeroForcedIllusion(HeroForcedIllusionController decoy) => Battle?.m_ListForcedIllusion.Remove(decoy);

    public static void NotifyChangeEnemiesTarget()
    {
        if (Battle is not { } battle) return;
        foreach (var enemy in battle.m_ListEnemies) ChangeTargetAttack(enemy);
    }

    public static void ChangeTargetAttack(EnemyController enemy) { }

    public static ZombieTargetAttack? FindTargetAttack(EnemyController enemy) => Hero?.Object.GetInChildren<ZombieTargetAttack>();
}
