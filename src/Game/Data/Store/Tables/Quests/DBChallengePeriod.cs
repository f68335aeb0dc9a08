/*
 * Holds a quest's day, type and goal beside its token, ruby and item amounts; rewards starts
 * empty, while data stays null until set.
 */
namespace Gildrun.Data;

/// <summary>A quest of the 7-day challenge.</summary>
[RefreshedAs("challenge_period")]
public sealed class DBChallengePeriod : ConfigRow
{
    public int quest_id;
    public int day;
    public string quest_type = "";
    public int quest_goal;
    public int token;
    public int ruby;
    public List<ItemRewardDataConfig> rewards = [];
    public Dictionary<string, string>? data;
}
