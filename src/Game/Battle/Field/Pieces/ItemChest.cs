using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Field;

/// <summary>A chest that is aimed at and worn down like an enemy, but never attacks.</summary>
public sealed class ItemChest : EnemyController
{
    public override void DoFindTargetAttack() { }

    public override void DoAttack() { }
}
