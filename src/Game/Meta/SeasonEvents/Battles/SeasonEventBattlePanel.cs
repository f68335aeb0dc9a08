using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>One battle on the festival's island, or the defence of its stage in three difficulties.</summary>
public sealed class SeasonEventBattlePanel : SeasonEventBattleBasePanel
{
    [Child] SeasonEventIsland m_BattleHolder = null!;
    [Child] SceneObject m_StandardBattlePanel = null!;
    [Child] SceneObject m_DefenseBattlePanel = null!;
    [Child] Label txtBattleStamina = null!;

    // Its three buttons are still to come; until then a plain battle is fought on these days too.
    static bool HasDifficulties => false;

    public void OnClickPlayBattle() => SeasonEventBattles.StartStandard();

    public void OnClickGuideDefense() => PopupGuideText.getInstance().Show(
        Texts.Of($"SeasonEvent/season_event_defense_desc_{SeasonEventUtils.GetSeasonEventConfigModel()?._EventName}"));

    protected override void UpdateUIBattle()
    {
        bool isDefense = HasDifficulties && SeasonEventUtils.GetSeasonEventConfigModel()?._BattleMode == nameof(PlayType.Defense);
        m_BattleHolder.ShowFestival();
        m_StandardBattlePanel.SetActive(!isDefense);
        m_DefenseBattlePanel.SetActive(isDefense);
        txtBattleStamina.Text = $"{GameConfigManager.instance.CF_EVENT_STAMINA}";
    }
}
