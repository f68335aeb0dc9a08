using Gildrun.Battle.Enemies;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A meteor, which strikes its mark once with its owner's shot damage.</summary>
public sealed class GreatDragonMeteor : SkyfallAttack
{
    public DamEffectModel m_DmgEffect;

    protected override void PlayFalling() => SoundConfig.getInstance().PlaySoundFrostStaffBullet();

    protected override void PlayLanding() => SoundConfig.getInstance().PlaySoundFrostStaffImpact();

    protected override void Land(MarkedBlow mark)
    {
        if (m_Owner is { } owner) mark.Strike(owner, owner.m_DMGShoot, DamType.Bullet, m_DmgEffect);
    }
}
