/*
 * Watches the bosses on the field and keeps one Fight for each life of a boss. Watch finds new
 * lives and adds the frame's time to the open ones, while each Fight counts its behaviours through
 * events. Report writes them out and logs an error if waves were passed over.
 */
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>The bosses of a played battle: how long each lasted and what it did. A wave that was passed over fails the run.</summary>
public sealed class BossExtra : BattleExtra
{
    readonly List<Fight> m_Fights = [];
    int m_PassedOver;

    public override void Watch()
    {
        if (InGameManager.Battle is not { } battle) return;

        m_PassedOver = battle.WavesPassedOver;
        foreach (var boss in battle.m_Bosses.OfType<BossController>())
        {
            // Only an unbeaten fight blocks a new one, so a boss that comes back after its death
            // gets a second entry.
            bool isNew = boss.m_CurrentState != ZombieState.Die && !m_Fights.Exists(fight => fight.Boss == boss && !fight.IsBeaten);
            if (isNew && boss.IsLive) m_Fights.Add(new Fight(boss));
        }
        if (!battle.IS_ENDED_GAME) m_Fights.ForEach(fight => fight.Count(Clock.Delta));
    }

    public override void Report(LastLine line)
    {
        line["bosses"] = m_Fights.ConvertAll(fight => fight.Report());
        line["waves_passed_over"] = m_PassedOver;
        if (m_PassedOver > 0) Log.Error($"{m_PassedOver} waves were passed over");
    }

    /// <summary>One life of a boss.</summary>
    sealed class Fight
    {
        readonly Dictionary<string, int> m_Runs = [];
        float m_Seconds;

        public Fight(BossController boss)
        {
            Boss = boss;
            boss.m_OnDie += _ => IsBeaten = true;
            foreach (var kind in boss.Behaviors.GroupBy(behavior => behavior.GetType().Name))
            {
                // Behaviours of the same type need keys of their own: the first keeps the type's
                // name, the next gets " 2" after it.
                foreach (var (index, behavior) in kind.Index()) Follow(behavior, index == 0 ? kind.Key : $"{kind.Key} {index + 1}");
            }
        }

        public BossController Boss { get; }

        public bool IsBeaten { get; private set; }

        public void Count(float seconds)
        {
            if (!IsBeaten && Boss.IS_ALIVE) m_Seconds += seconds;
        }

        public object Report() =>
            new { code = $"{Boss.m_BossNameCode}", seconds = Math.Round(m_Seconds, 1), beaten = IsBeaten, behaviours = m_Runs };

        void Follow(BossBehavior behavior, string name)
        {
            // A behaviour that is already active started before this hook, so its count begins at
            // 1.
            m_Runs[name] = behavior.IS_ACTIVE ? 1 : 0;
            // The hook outlives the fight; once the boss is beaten, later starts add nothing to
            // this life.
            behavior.OnStartSkill += () => m_Runs[name] += IsBeaten ? 0 : 1;
        }
    }
}
