namespace Gildrun.Data.Store.State;

/// <summary>The state of one chest of the daily challenge.</summary>
public sealed class PlayerDailyChallengeChestData : PrizeState
{
    public void UpdateChest(PlayerDailyChallengeChestData? chestData) => Merge(chestData);
}
