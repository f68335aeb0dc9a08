namespace Gildrun.Data;

/// <summary>All quests of the beginner's challenge.</summary>
public sealed record Challenge7DaysConfig(List<Challenge7DaysModel> listModel);

/// <summary>A quest of the beginner's challenge.</summary>
public sealed record Challenge7DaysModel(
    string c_uid, int day, ChallengeQuestType quest_type, int quest_goal, List<ItemRewardDataConfig> rewards);

/// <summary>All milestones of the beginner's challenge.</summary>
public sealed record Challenge7DaysRewardConfig(List<Challenge7DaysRewardModel> listReward);

/// <summary>A milestone of the beginner's challenge: the tokens that it needs, and what it pays.</summary>
public sealed record Challenge7DaysRewardModel(string c_uid, int index, int token, int show_reward, List<ItemRewardDataConfig> rewards);
