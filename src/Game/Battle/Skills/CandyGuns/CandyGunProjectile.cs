using System.Numerics;
using Gildrun.Battle.Field;

namespace Gildrun.Battle.Skills;

/// <summary>A sweet: it flies like a bolt, swells to its full size on the way, and pops where it ends.</summary>
public sealed class CandyGunProjectile : CrossbowProjectile
{
    const float FirstShare = 0.25f;
    const float GrowSeconds = 0.5f;

    public Template? m_ImpactEffect;

    Vector2 m_FullScale;

    public override void ResetData()
    {
        base.ResetData();
        m_FullScale = Object.LocalScale;
        Grow();
    }

    public override void End()
    {
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position);
        base.End();
    }

    protected override void OnFrame()
    {
        if (IS_ACTIVE) Grow();
    }

    void Grow()
    {
        float left = 1 - Maths.Clamp01((Clock.Time - m_StartTime) / GrowSeconds);
        Object.LocalScale = m_FullScale * Maths.Lerp(1, FirstShare, left * left);
    }
}
