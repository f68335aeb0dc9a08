using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Run;

/// <summary>Keeps count of the enemies that one spawner has placed, and tells when they are beaten.</summary>
public sealed class EnemyTally : Component
{
    const float LookEvery = 1;

    readonly List<EnemyController> m_Alive = [];
    int m_Batches, m_Deaths;
    Action? m_OnBeaten;

    public int Alive => m_Alive.Count;

    public void Begin()
    {
        End();
        m_Batches = m_Deaths = 0;
        EnemyObserverCenter.DefaultCenter.AddObserver(NotificationKey.OnEnemyDie, OnEnemyGone);
        EnemyObserverCenter.DefaultCenter.AddObserver(NotificationKey.OnEnemyExpired, OnEnemyGone);
    }

    public void End()
    {
        StopRoutines();
        m_Alive.Clear();
        m_OnBeaten = null;
        EnemyObserverCenter.DefaultCenter.RemoveObserver(NotificationKey.OnEnemyDie, OnEnemyGone);
        EnemyObserverCenter.DefaultCenter.RemoveObserver(NotificationKey.OnEnemyExpired, OnEnemyGone);
    }

    public void Add(EnemyController enemy)
    {
        // The pool may hand out again one that left without a word.
        if (m_Alive.Remove(enemy)) m_Deaths++;
        enemy.m_GroupID = Id;
        m_Alive.Add(enemy);
    }

    /// <summary>Each batch, however large, takes one death to beat.</summary>
    public void AddBatch() => m_Batches++;

    /// <summary>Calls back once: when enough have died, or at once if nobody could be placed.</summary>
    public void WhenBeaten(string wave, Action onBeaten)
    {
        if (m_Batches == 0) InGameManager.Battle?.PassOver(wave);
        m_OnBeaten = onBeaten;
        Run(IWatch());
    }

    /// <summary>Counts as dead whoever has left the field without dying.</summary>
    public void ForgetVanished()
    {
        for (int index = m_Alive.Count - 1; index >= 0; index--)
        {
            var enemy = m_Alive[index];
            if (enemy != null && enemy.Object.Active && enemy.m_GroupID == Id) continue;

            m_Alive.RemoveAt(index);
            m_Deaths++;
        }
    }

    void OnEnemyGone(EnemyController enemy)
    {
        if (enemy.m_GroupID != Id || !m_Alive.Remove(enemy)) return;

        m_Deaths++;
        CheckBeaten();
    }

    IEnumerator<Wait> IWatch()
    {
        while (true)
        {
            ForgetVanished();
            CheckBeaten();
            yield return Wait.Seconds(LookEvery);
        }
    }

    void CheckBeaten()
    {
        if (m_OnBeaten is not { } onBeaten || m_Deaths < m_Batches) return;

        End();
        onBeaten();
    }
}
