using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>A box on the map that any hit breaks; the battle then drops something in its place.</summary>
public class E_LootBox : E_Fixture
{
    /// <summary>The spot of its tile that it takes up.</summary>
    public int m_MapBoxID;

    public override bool DoHitted(
        in DamModel damModel, Action<EnemyController>? onDeath = null, Action<EnemyController>? onDisappear = null)
    {
        if (!Accepts(damModel)) return false;
        float dmg = TakeDamage(damModel);
        if (m_HP <= 0) DieOf(damModel, onDeath, onDisappear);
        TellOfHit(dmg);
        return true;
    }

    public override void DoDie(float dam, DamType damType, bool animDie)
    {
        if (!IS_ALIVE) return;
        OneShot.Play(m_DeathEffect, Middle);
        Perish(NotificationKey.OnBoxDestroyed, animDie);
    }

    // Who walks into it takes it for a thing to pick up.
    protected override void OnCollisionEnter(Collision collision)
    {
        if (collision.Other.Tag == GameTag.HERO) InGameManager.Hero?.Teach(TutorialItem.Box);
    }
}
