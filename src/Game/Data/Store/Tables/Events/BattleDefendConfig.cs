namespace Gildrun.Data.Store.Tables.Events;

/// <summary>One difficulty of the defence battle.</summary>
public sealed class BattleDefendConfig
{
    public float difficulty_scale;
    public int chapter_diff;
    public float hp_scale;
    public List<BattleDefendConfigData> defend_config = [];
}
