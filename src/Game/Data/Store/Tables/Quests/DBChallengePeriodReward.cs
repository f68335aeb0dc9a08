/*
 * Pairs a token goal with a reward list that starts empty, while data stays null until it is set.
 */
namespace Gildrun.Data;

/// <summary>A milestone of the 7-day challenge.</summary>
[RefreshedAs("challenge_period_reward")]
public sealed class DBChallengePeriodReward : ConfigRow
{
    public int index;
    public int token_goal;
    public int show_reward;
    public List<ItemRewardDataConfig> rewards = [];
    public Dictionary<string, string>? data;
}
