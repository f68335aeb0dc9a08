using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>An egg that bursts into a ring of its mother's bullets, the first straight at her target.</summary>
public sealed class BugEggBlue : BugEgg
{
    protected override string AnimName => "idle_blue";

    protected override void Detonate(BossController boss)
    {
        if (boss.m_CurGun is not { } gun) return;
        float aim = boss.m_TargetAttack == null ? 0 : (boss.m_TargetAttack.Position - Position).Angle();
        float step = 360f / gun.m_BulletsPerShot;
        for (int i = 0; i < gun.m_BulletsPerShot; i++)
            E_BulletController.Load(boss.m_PrefabBullet, Position, gun, boss)?.StartMove(Maths.Direction(aim + i * step));
    }
}
