using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>What a match pays, and the points that it gives or takes: the more, the stronger the rival is.</summary>
static class ArenaReward
{
    public static OfferData Of(bool isWin, float ownPower, float rivalPower)
    {
        if (ownPower <= 0) return new OfferData();

        string key = isWin ? "cf_arena_victory_reward_" : "cf_arena_lose_";
        var rows = Json.Read<List<ItemRewardDataConfig>>(DBHelper.GetConfigString(key + Tier(rivalPower / ownPower)));
        var reward = rows is null ? new OfferData() : ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rows);
        if (!isWin) reward.arena_point = -Math.Abs(reward.arena_point);
        return reward;
    }

    // The lower bound is compared as a double, so that a ratio of just 0.9 belongs to the weaker rivals.
    static int Tier(float ratio) => ratio >= 1.2f ? 1 : ratio >= 0.9 ? 2 : 3;
}
