using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// Whom the enemies go for.
public sealed partial class InGameManager
{
    public static void AddHeroForcedIllusion(HeroForcedIllusionController decoy)
    {
        if (Battle is { } battle && !battle.m_ListForcedIllusion.Contains(decoy)) battle.m_ListForcedIllusion.Add(decoy);
    }

    public static void RemoveHeroForcedIllusion(HeroForcedIllusionController decoy) => Battle?.m_ListForcedIllusion.Remove(decoy);

    public static void NotifyChangeEnemiesTarget()
    {
        if (Battle is not { } battle) return;
        foreach (var enemy in battle.m_ListEnemies) ChangeTargetAttack(enemy);
    }

    /// <summary>Has an enemy choose anew. A mob stays with a lure that it has fallen for, unless there is a target to storm.</summary>
    public static void ChangeTargetAttack(EnemyController enemy)
    {
        if (Hero is { } hero) enemy.m_Hero = hero;
        bool isLured = enemy.m_TargetAttack is { IsLive: true, IS_HERO: false, IS_FORCED_DISTANCE: false };
        if (!isLured || !enemy.IsMob || GameDataManager.getInstance().IsDefense) enemy.m_TargetAttack = FindTargetAttack(enemy);
    }

    /// <summary>The nearest decoy for a mob, else the hero.</summary>
    public static ZombieTargetAttack? FindTargetAttack(EnemyController enemy)
    {
        if (Battle is not { } battle) return null;
        var decoy = enemy.m_ZombieData.m_EnemyRank == EnemyRank.Mob ? Nearest(battle.m_ListForcedIllusion, enemy.Position) : null;
        return decoy?.m_ZombieTargetAttack ?? battle.FindDefenseTarget(enemy.Position) ?? Hero?.m_ZombieTargetAttack;
    }

    /// <summary>Of two that are equally near, the later.</summary>
    static HeroForcedIllusionController? Nearest(List<HeroForcedIllusionController> decoys, Vector2 place)
    {
        HeroForcedIllusionController? nearest = null;
        float least = float.MaxValue;
        foreach (var decoy in decoys)
        {
            float distance = Vector2.DistanceSquared(decoy.Position, place);
            if (distance <= least)
            {
                nearest = decoy;
                least = distance;
            }
        }
        return nearest;
    }
}
