namespace Gildrun.Meta.Quests;

/// <summary>All milestones of the beginner's challenge.</summary>
public sealed record Challenge7DaysRewardConfig(List<Challenge7DaysRewardModel> listReward);
