using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>What flowers share: they spit from their mouths, their own gun's volley or that of a second one.</summary>
public abstract class FlowerBoss : BossController
{
    const string ShootClip = "skill2";

    protected override string FireBone => "fire_point";

    /// <summary>Keeps its first aim through all batches.</summary>
    protected BossStep MainVolley() => new ShootingBehavior(this, ShootClip, ShootClip) { OnStartSkill = () => m_AimOnFire = false };

    /// <summary>Aims anew for each batch.</summary>
    protected BossStep SideVolley(string gun) => new ShootingBehavior(this, ShootClip, ShootClip)
    {
        OnStartSkill = () => m_AimOnFire = true,
        OnShootProjectile = new BossGun(this, gun).Volley,
    };

    protected BossBehavior Sprouts() => new SummonCloneBehavior(this, EnemyNameCode.act5_flower2, 2);
}
