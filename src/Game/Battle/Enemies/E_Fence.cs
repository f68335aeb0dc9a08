using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>A post of the fence around a boss fight: no hit harms it, and it hurts a hero who touches it.</summary>
public class E_Fence : E_Fixture
{
    public override bool DoHitted(
        in DamModel damModel, Action<EnemyController>? onDeath = null, Action<EnemyController>? onDisappear = null) => false;

    public override void ActionAppearFinish()
    {
        CAN_GET_DAM = true;
        DoIdle(true);
        PlayLiving();
    }

    public override void DoDie(float dam, DamType damType, bool animDie)
    {
        if (!IS_ALIVE) return;
        OneShot.Play(m_DeathEffect, Position);
        Perish(NotificationKey.OnFenceRemoved, false);
        DoDisappear();
    }
}
