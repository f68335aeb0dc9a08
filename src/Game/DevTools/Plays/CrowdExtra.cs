/*
 * Measures how crowded the screen is during a battle. Watch adds up unpaused battle time and
 * stores one count of visible living enemies per interval, and Report boils the stored counts down
 * to a median, a peak and a share of empty moments.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>With --load: counts ten times a second, outside boss fights, how many enemies the player sees.</summary>
public sealed class CrowdExtra : BattleExtra
{
    const float Every = 0.1f;

    readonly List<int> m_Counts = [];
    float m_Seconds, m_NextAt;
    float? m_FirstSeenAt;
    int m_MostDrops;
    bool m_IsWanted;

    public override void Prepare(Arguments arguments) => m_IsWanted = arguments.Has("load");

    public override void Watch()
    {
        if (!m_IsWanted || InGameManager.IS_PAUSE) return;
        if (InGameManager.Battle is not { MISSION_STARTED: true, IS_ENDED_GAME: false } battle) return;

        m_MostDrops = Math.Max(m_MostDrops, battle.m_ListItemDrops.Count);
        m_Seconds += Clock.Delta;
        // Time and drops go on counting in a boss fight; only the samples stop.
        if (battle.m_IsFightingBoss || m_Seconds < m_NextAt) return;

        // The next sample is set from now, so a long frame gives one sample and not a burst.
        m_NextAt = m_Seconds + Every;
        var view = battle.m_CameraController.View;
        m_Counts.Add(battle.m_ListEnemies.Count(enemy => enemy is { IS_ALIVE: true } and not E_Fixture && view.Contains(enemy.Middle)));
        if (m_Counts[^1] > 0) m_FirstSeenAt ??= m_Seconds;
    }

    public override void Report(LastLine line)
    {
        if (m_Counts.Count == 0) return;

        // With an even number of samples this is the upper middle one: of 4, the third smallest.
        line["in_view_median"] = m_Counts.Order().ElementAt(m_Counts.Count / 2);
        line["in_view_peak"] = m_Counts.Max();
        line["empty_share"] = Math.Round(m_Counts.Average(count => count == 0 ? 1 : 0), 3);
        line["first_in_view_seconds"] = Math.Round(m_FirstSeenAt ?? m_Seconds, 1);
        line["most_drops"] = m_MostDrops;
    }
}
