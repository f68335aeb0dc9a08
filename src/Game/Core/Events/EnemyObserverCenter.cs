using Gildrun.Battle.Enemies;

namespace Gildrun.Core;

/// <summary>Tells what happens to an enemy: it appears, dies or expires.</summary>
public sealed class EnemyObserverCenter : BattleCenter<EnemyController>
{
    public static EnemyObserverCenter DefaultCenter { get; private set; } = new();

    [OnReset]
    static void Reset() => DefaultCenter = new EnemyObserverCenter();
}
