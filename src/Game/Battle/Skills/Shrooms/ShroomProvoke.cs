using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

/// <summary>The area in which mobs go for a decoy instead of the hero. Elites and bosses are not fooled.</summary>
public sealed class ShroomProvoke : Component
{
    public ZombieTargetAttack m_TargetAttack = null!;

    readonly List<EnemyController> m_Drawn = [];

    /// <param name="size">Of its skill; the owner's gear widens it.</param>
    public void SetProvokerArea(HeroController owner, float size) =>
        Object.LocalScale = new Vector2(HeroActiveSkill.Grown(size, owner.m_HeroData.m_Stat_Shroom_Range));

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<EnemyController>() is not { IS_ALIVE: true, IsMob: true } mob) return;
        mob.m_TargetAttack = m_TargetAttack;
        m_Drawn.Add(mob);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Get<EnemyController>() is { } mob && m_Drawn.Remove(mob)) Release(mob);
    }

    protected override void OnDisable()
    {
        foreach (var mob in m_Drawn) Release(mob);
        m_Drawn.Clear();
    }

    void Release(EnemyController mob)
    {
        if (mob == null || !mob.IS_ALIVE || mob.m_TargetAttack != m_TargetAttack) return;
        mob.m_TargetAttack = null;
        InGameManager.ChangeTargetAttack(mob);
    }
}
