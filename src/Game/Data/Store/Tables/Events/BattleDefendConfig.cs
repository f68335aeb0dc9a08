namespace Gildrun.Data;

/// <summary>The defence battle of a season event; a difficulty without a record is hidden.</summary>
public sealed class SeasonEventBattleDefendConfig
{
    public BattleDefendConfig? easy_config;
    public BattleDefendConfig? normal_config;
    public BattleDefendConfig? hard_config;
    public int defense_formation;

    /// <summary>Above 0: the targets lose health while the hero stands still.</summary>
    public int defense_hp_loss_idle;

    public BattleDefendConfig? Of(EventDifficult difficulty) => difficulty switch
    {
        EventDifficult.Easy => easy_config,
        EventDifficult.Normal => normal_config,
        _ => hard_config,
    };
}

/// <summary>One difficulty of the defence battle.</summary>
public sealed class BattleDefendConfig
{
    public float difficulty_scale;
    public int chapter_diff;
    public float hp_scale;
    public List<BattleDefendConfigData> defend_config = [];
}

/// <summary>The tokens for winning with this share of the targets' health left.</summary>
public sealed class BattleDefendConfigData
{
    public float hp_goal;
    public int reward_token;
}
