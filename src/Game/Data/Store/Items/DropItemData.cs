namespace Gildrun.Data;

/// <summary>What a drop is to be worth.</summary>
/// <param name="value">The amount of EXP, gold, tokens or rubies.</param>
public record struct DropItemData(RewardType type, int count = 1, float value = 0, int isFromBoss = 0, int chest_number = 0);
