namespace Gildrun.Data;

/// <summary>The bonus for watching an ad at one place.</summary>
public sealed class DBWatchAdReward : ConfigRow
{
    public int level;
    public string location = "";
    public bool enable;
    public string type = "";
    public WatchRewardData data = new();

    /// <summary>How large the bonus is, and how often it is offered.</summary>
    public sealed class WatchRewardData
    {
        public float gold_percent;
        public float ruby_percent;
        public int shard_num;
        public int min_gold;
        public int min_require;
        public int max_time;
        public int cycle;
        public float arena_token_percent;
    }
}
