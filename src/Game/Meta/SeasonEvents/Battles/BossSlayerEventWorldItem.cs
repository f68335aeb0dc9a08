/*
 * Shows one boss world's progress towards its prize and starts a battle there; SetWorld must run
 * before a click, since it stores the world that OnClickPlay sends.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>A boss world of the festival: its island, its prize and how many runs are still to go for it.</summary>
public sealed class BossSlayerEventWorldItem : Component
{
    [Child] SeasonEventIsland animHolder = null!;
    [Child] ProgressBar progressBar = null!;
    [Child] RewardSign itemReward = null!;
    [Child] SceneObject m_Check = null!;
    [Child] Label txtStamina = null!;

    int m_World;

    public void SetWorld(DBSeasonEventBossSlayerMap worldConfig, int playProgress)
    {
        m_World = worldConfig.id;
        // The goal is at least 1, so the division below never meets zero, and runs stop at the
        // goal: 7 runs for a goal of 5 show as 5/5 with a full bar, a grey prize and the check
        // mark.
        int goal = Math.Max(1, worldConfig.reward_goal), runs = Math.Min(playProgress, goal);
        animHolder.Show(worldConfig.name_code);
        progressBar.Value = (float)runs / goal;
        progressBar.Caption?.SetTerm("SeasonEvent/boss_fights", $"{runs}/{goal}");
        itemReward.Show(worldConfig.rewards);
        itemReward.Object.GetOrAdd<Group>().Grey = runs == goal ? 1 : 0;
        m_Check.SetActive(runs == goal);
        txtStamina.Text = $"{GameConfigManager.instance.CF_EVENT_STAMINA}";
    }

    public void OnClickPlay() => SeasonEventBattles.DoStartEventBattle(m_World);
}
