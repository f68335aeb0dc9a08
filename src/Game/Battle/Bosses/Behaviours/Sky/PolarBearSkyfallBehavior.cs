using System.Numerics;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>Waves of things fall from the sky, on the target and all over the arena.</summary>
public class PolarBearSkyfallBehavior(BossController boss, string animationName, Template? skyfall, int attacksPerWave, int waves)
    : PointWavesBehavior(boss, animationName, attacksPerWave, waves)
{
    const int Bin = 20;

    /// <summary>Told of each that has landed.</summary>
    public Action<SceneObject>? OnSkyfallEvent;

    public float m_SkyfallScale = 1;

    public override void Initialize() => GamePrefabManager.CreateRecyleBin(skyfall, Bin);

    public void SpawnWarning(Vector2 point) => SkyfallAttack.Drop(skyfall, point, OnSkyfallEvent, size: m_SkyfallScale);

    protected override void Drop(Vector2 point) => SpawnWarning(point);
}
