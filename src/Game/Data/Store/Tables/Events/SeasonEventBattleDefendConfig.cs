namespace Gildrun.Data.Store.Tables.Events;

/// <summary>The defence battle of a season event; a difficulty without a record is hidden.</summary>
public sealed class SeasonEventBattleDefendConfig
{
    public BattleDefendConfig? easy_config;
    public BattleDefendConfig? normal_config;
    public BattleDefendConfig? hard_config;
    public int defense_formation;

    /// <summary>Above 0: the targets lose health while the hero stands still.</summary>
    public int defense_hp_loss_idle;
}
