using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>At the event of a clip, batches of meteors begin to fall all over the arena. The later ones outlast the clip.</summary>
public sealed class GreatDragonMeteorBehavior(BossController boss, string animationName, string eventName, int meteorCount, int meteorBatch)
    : BossBehavior(boss)
{
    public float m_BatchDeltaTime = 1;
    public Action<Vector2>? OnSpawnMeteor;

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventName);

    protected override IEnumerator<Wait> IPerform()
    {
        yield return Play(animationName, eventName, SpawnMeteors);
    }

    void SpawnMeteors()
    {
        BossSounds.Shot();
        m_Boss.Run(ArenaPoints.IWaves(m_Boss, meteorCount, meteorBatch, m_BatchDeltaTime, OnSpawnMeteor));
    }
}
