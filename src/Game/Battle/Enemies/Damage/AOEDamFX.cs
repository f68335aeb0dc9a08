using Gildrun.Battle.Field;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Enemies;

/// <summary>A blast on the hero's side: it hurts the enemies and the breakable things within its range.</summary>
public sealed class AOEDamFX : AreaBlast
{
    protected override void ShakeAtStart() => InGameManager.ShakeCamBig();

    protected override void CheckDamAOE(float dam)
    {
        var hit = DamModel.Fresh(dam, DamType.AOE);
        foreach (var found in Physics.OverlapCircle(Position, m_AOERange, EnemyController.Layers | Layer.ShootableObject))
        {
            if (found.Get<EnemyController>() is { } enemy) enemy.DoHitted(hit with { m_ImpactDirect = enemy.Middle - Position });
            else found.Get<ShootableObjectController>()?.DoHitted(dam);
        }
    }
}
