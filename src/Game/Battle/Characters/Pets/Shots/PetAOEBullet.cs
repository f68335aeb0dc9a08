using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>A ball that bursts at the first enemy, or where its flight ends. A hero does not set it off.</summary>
public class PetAOEBullet : PetProjectileController
{
    const int MostVictims = 20;

    /// <summary>At size 1.</summary>
    public float m_BaseExplosionRadius = 0.5f;

    /// <summary>Otherwise it flies on to its end.</summary>
    public bool m_ExplodeOnHit = true;

    protected override bool StrikesOnlyAtItsEnd => true;

    protected sealed override void OnTouch(CharacterBase foe)
    {
        if (m_ExplodeOnHit && foe is EnemyController) DoBoom();
    }

    protected sealed override void OnTimeUp() => DoBoom();

    protected virtual void OnBoom() { }

    protected override DamModel HitOn(CharacterBase foe) =>
        foe is HeroController ? base.HitOn(foe) with { m_DamEffect = default } : base.HitOn(foe);

    void DoBoom()
    {
        SpawnImpactFX();
        SoundConfig.getInstance().PlaySoundPumpkinImpact();
        CheckDMGAOE(m_BaseExplosionRadius * Object.LocalScale.X, MostVictims);
        OnBoom();
        End();
    }
}
