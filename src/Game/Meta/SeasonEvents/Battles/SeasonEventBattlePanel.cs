/*
 * Fills the battle tab for the current festival, whose config decides between a single battle and
 * a defence in three difficulties. UpdateUIBattle is run by the base panel's UpdateUI and sets up
 * each difficulty cell, whose presses then go to SeasonEventBattles.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>One battle on the festival's island, or the defence of its stage in three difficulties.</summary>
public sealed class SeasonEventBattlePanel : SeasonEventBattleBasePanel
{
    [Child] SeasonEventIsland m_BattleHolder = null!;
    [Child] SceneObject m_StandardBattlePanel = null!;
    [Child] SceneObject m_DefenseBattlePanel = null!;
    [Child] Label m_LbRule = null!;
    [Child] Label txtBattleStamina = null!;
    [Child] EventDifficultyPlay[] m_Difficulties = [];

    public void OnClickPlayBattle() => SeasonEventBattles.DoStartEventBattle();

    public void OnClickGuideDefense() =>
        PopupGuideText.getInstance().Show(SeasonEventUtils.GetWords("season_event_defense_desc"));

    protected override void UpdateUIBattle()
    {
        // Without a config the comparison is false, and the standard battle is shown.
        bool isDefense = SeasonEventUtils.GetSeasonEventConfigModel()?._BattleMode == nameof(PlayType.Defense);
        m_BattleHolder.ShowFestival();
        m_LbRule.Term = isDefense ? "SeasonEvent/defense_desc" : "SeasonEvent/battle_desc";
        m_StandardBattlePanel.SetActive(!isDefense);
        m_DefenseBattlePanel.SetActive(isDefense);
        if (isDefense) Array.ForEach(m_Difficulties, ShowDifficulty);
        txtBattleStamina.Text = $"{GameConfigManager.instance.CF_EVENT_STAMINA}";
    }

    /// <summary>
    /// Easy counts as won and is open at once; Normal needs a three-star result on Easy, and the
    /// rest one on Normal. A config value of 1 or more, which is also the default, opens them all
    /// whatever the wins.
    /// </summary>
    static bool IsLocked(EventDifficult difficulty)
    {
        var state = SeasonEventUtils.GetSeasonEventUserData();
        int wins = difficulty switch { EventDifficult.Easy => 1, EventDifficult.Normal => state.easy_3_stars, _ => state.normal_3_stars };
        return wins < 1 && DBHelper.GetConfigInt("event_battle_enable_all_difficulty", 1) < 1;
    }

    void ShowDifficulty(EventDifficultyPlay cell)
    {
        var row = SeasonEventUtils.GetDefense(cell.difficulty);
        cell.SetActive(row is not null);
        if (row is null) return;

        // The cell shows the highest token reward among the goals, so goals of 10, 30 and 20 show
        // 30. DefaultIfEmpty makes an empty list give 0, where Max alone would throw.
        int best = row.defend_config.Select(goal => goal.reward_token).DefaultIfEmpty().Max();
        cell.SetEventPlay(new ItemRewardData { type = RewardType.season_event_token, count = best }, IsLocked(cell.difficulty));
        // Assigned rather than added, so that repeated updates of the panel do not make one press
        // start several battles.
        cell.OnClickPlay = SeasonEventBattles.DoStartEventBattle_Defense;
        cell.OnClickPlayByAd = difficulty => SeasonEventBattles.DoStartEventBattle_Defense_ByAd(difficulty, this);
    }
}
