using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A pumpkin that explodes at the first enemy, or where its flight ends. A hero does not set it off.</summary>
public sealed class PumpkinBomb : SkillProjectile
{
    const int MostVictims = 20;

    public Template? m_ImpactEffect;

    /// <summary>At size 1, which is also the size that its effect is drawn at.</summary>
    public float m_BaseExplosionRadius = 0.5f;

    public bool m_IsEvo;

    protected override bool StrikesOnlyAtItsEnd => true;

    protected override void OnTouch(CharacterBase foe)
    {
        if (foe is EnemyController) DoBoom();
    }

    protected override void OnTimeUp() => DoBoom();

    void DoBoom()
    {
        float scale = Object.LocalScale.X * (Gear.m_PumpkinAOEX2 ? 2 : 1);
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position, scale);
        PlayBoom(SoundConfig.getInstance());
        CheckDMGAOE(m_BaseExplosionRadius * scale, MostVictims);
        End();
    }

    void PlayBoom(SoundConfig sounds)
    {
        sounds.PlaySoundMagicBallImpact();
        if (m_IsEvo) sounds.PlaySoundPumpkinImpactEvo();
        else sounds.PlaySoundPumpkinImpact();
    }
}
