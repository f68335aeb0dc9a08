using Gildrun.Battle.Run;

namespace Gildrun.Battle.Enemies;

/// <summary>A blast on the enemies' side: it hurts the hero when his middle is within its range.</summary>
public sealed class AOEEnemyDamFX : AreaBlast
{
    public AOEEnemyDamFX() => m_Personal = true;

    protected override void CheckDamAOE(float dam)
    {
        if (InGameManager.Hero is not { } hero) return;

        var hit = DamModel.Fresh(dam, DamType.Melee) with { m_ImpactDirect = hero.m_HitBox.Position - Position };
        if (hit.m_ImpactDirect.Length() <= m_AOERange) hero.DoHitted(ref hit);
    }
}
