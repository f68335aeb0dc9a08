using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Config;

/// <summary>Makes the enemies of a run stronger after a series of wins, and weaker after losses.</summary>
public sealed class GameDifficultyManager
{
    static GameDifficultyManager s_Instance = new();

    // 0 stands for "not yet worked out for this run".
    public float m_EnemyScaleTotal = 1;
    public float m_EnemyScaleByUserSegment = 1;
    public float m_EnemyScaleByWinLose = 1;

    /// <summary>What the enemies of the last battle were stronger by than their world makes them, for reports.</summary>
    public double Met => Math.Round(m_EnemyScaleTotal, 3);

    public static GameDifficultyManager getInstance() => s_Instance;

    /// <summary>Called at the start of a run: the next question is answered afresh, and that answer holds to its end.</summary>
    public void ResetEnemyScaleState() => m_EnemyScaleTotal = m_EnemyScaleByUserSegment = m_EnemyScaleByWinLose = 0;

    public float CalcEnemyScaleTotal()
    {
        if (m_EnemyScaleTotal > 0) return m_EnemyScaleTotal;

        m_EnemyScaleByUserSegment = UserSegmentManager.GetUserSegmentMonetizeAction().m_Difficulty;
        float total = m_EnemyScaleByUserSegment * CalcEnemyScaleByWinLose();
        return m_EnemyScaleTotal = total > 0 ? total : 1;
    }

    public float CalcEnemyScaleByWinLose()
    {
        float lowest = DBHelper.GetConfigFloat("min_scale_enemy_winlose", 0.7f);
        float highest = DBHelper.GetConfigFloat("max_scale_enemy_winlose", 1.3f);
        float step = DBHelper.GetConfigFloat("step_scale_enemy_winlose", 0.15f);

        float scale = DBHelper.State switch
        {
            { count_seri_win: > 0 and var wins } => 1 + step * (wins - 1),
            { count_seri_lose: > 0 and var losses } => 1 - step * (losses - 1),
            _ => m_EnemyScaleByWinLose,
        };
        return m_EnemyScaleByWinLose = MathF.Max(lowest, MathF.Min(scale, highest));
    }

    [OnReset]
    static void Reset() => s_Instance = new();
}
