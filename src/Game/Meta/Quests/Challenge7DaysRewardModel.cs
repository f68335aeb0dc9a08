using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Quests;

/// <summary>A milestone of the beginner's challenge: the tokens that it needs, and what it pays.</summary>
public sealed record Challenge7DaysRewardModel(string c_uid, int index, int token, int show_reward, List<ItemRewardDataConfig> rewards);
