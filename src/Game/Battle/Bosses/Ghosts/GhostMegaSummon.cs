using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss raises fields of poison, each under a warning: first all over the arena, then also under its target.</summary>
public sealed class GhostMegaSummon(
    BossController boss, string animationName, float poisonLifeTime, float randomSummonTime, float chaseSummonTime, int multiplier)
    : WaitAndDoStuffBehavior(boss, animationName)
{
    /// <summary>How long it holds its pose after the last warning.</summary>
    const float Lingering = 3;

    /// <summary>The pause after each warning: anywhere, and under the target.</summary>
    public float m_SpawnWarningCD = 0.2f, m_ChaseSpawnCD = 0.2f;

    Routine? m_SubSummonCoroutine;

    static GamePrefabManager Prefabs => GamePrefabManager.getInstance();

    public override void Initialize() => Assets.PreloadArtOf([Prefabs.e_PoisonousSmokeBigPrefab]);

    protected override void Begin() => BossSounds.WindUp();

    protected override IEnumerator<Wait> IActivity()
    {
        if (ArenaPoints.Arena is not { } arena) yield break;
        BossSounds.Summon();
        m_SubSummonCoroutine = m_Boss.Run(RandomSummon(arena));
        yield return Wait.Seconds(randomSummonTime);

        for (float end = Clock.Time + chaseSummonTime; Clock.Time < end;)
        {
            if (m_Boss.LiveTarget is { } target) SpawnWarning(target.Position);
            yield return Wait.Seconds(m_ChaseSpawnCD);
        }
        yield return Wait.Seconds(Lingering);
    }

    protected override void TidyUp()
    {
        base.TidyUp();
        m_SubSummonCoroutine?.Stop();
    }

    // In a walled court the warnings come one by one, and inside a fence several at once.
    IEnumerator<Wait> RandomSummon(MapControllerGenerate arena)
    {
        int atOnce = arena.m_LimitY ? 1 : Math.Max(1, multiplier);
        for (float end = Clock.Time + randomSummonTime + chaseSummonTime; Clock.Time < end;)
        {
            for (int i = 0; i < atOnce; i++) SpawnWarning(ArenaPoints.Anywhere(arena));
            yield return Wait.Seconds(m_SpawnWarningCD);
        }
    }

    void SpawnWarning(Vector2 at)
    {
        if (TrashMan.spawn<E_SmallWarning>(Prefabs.e_SmallWarningPrefab, at) is not { } warning) return;
        warning.m_OnEventPlay = SpawnPoison;
        warning.Deploy();
    }

    // A warning outlasts the boss, and must leave nothing on a field that has been cleared.
    void SpawnPoison(SceneObject warning)
    {
        if (m_Boss.IS_ALIVE) E_PoisonousSmoke.Leave(Prefabs.e_PoisonousSmokeBigPrefab, warning.Position, m_Boss.m_DMGMelee, poisonLifeTime);
    }
}
