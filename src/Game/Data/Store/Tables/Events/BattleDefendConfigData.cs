namespace Gildrun.Data.Store.Tables.Events;

/// <summary>The tokens for winning with this share of the targets' health left.</summary>
public sealed class BattleDefendConfigData
{
    public float hp_goal;
    public int reward_token;
}
