using Gildrun.Data.Store.State;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Quests;

/// <summary>A quest of the beginner's challenge.</summary>
public sealed record Challenge7DaysModel(
    string c_uid, int day, ChallengeQuestType quest_type, int quest_goal, List<ItemRewardDataConfig> rewards);
