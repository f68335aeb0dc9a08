namespace Gildrun.Net.Expeditions;

/// <summary>The numbers of the chests already claimed in one phase of the expedition.</summary>
public sealed class PlayerClanChallengeChestData
{
    public List<int> chest_data = [];
}
