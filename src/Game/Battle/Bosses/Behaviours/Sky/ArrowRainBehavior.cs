using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss calls a rain of arrows that follows the hero, and holds its pose meanwhile. Its rains end when it dies.</summary>
public sealed class ArrowRainBehavior(BossController boss, string animationName, Template? rainPrefab, float startTime, float chaseTime)
    : WaitAndDoStuffBehavior(boss, animationName, chaseTime)
{
    const int Bin = 10;

    readonly float m_ChaseTime = chaseTime;
    readonly List<E_OctopusArrowRain> m_ArrowRainList = [];

    public override void Initialize() => GamePrefabManager.CreateRecyleBin(rainPrefab, Bin);

    // The pool may have handed a listed rain on to another boss.
    public override void OnBossGone()
    {
        foreach (var rain in m_ArrowRainList.FindAll(rain => rain.m_Owner == m_Boss)) rain.ForceEnd();
        m_ArrowRainList.Clear();
    }

    protected override void Begin()
    {
        m_Boss.DoTurnTowardTarget();
        BossSounds.WindUp();
        SpawnArrowRain();
    }

    void SpawnArrowRain()
    {
        if (m_Boss.LiveTarget is not { } target || TrashMan.spawn<E_OctopusArrowRain>(rainPrefab, target.Position) is not { } rain) return;

        rain.m_Owner = m_Boss;
        rain.m_StartTime = startTime;
        rain.m_LifeTime = m_ChaseTime;
        rain.m_OnEndChasing = RemoveFromList;
        rain.StartArrowRain();
        m_ArrowRainList.Add(rain);
    }

    void RemoveFromList(E_OctopusArrowRain rain) => m_ArrowRainList.Remove(rain);
}
