/*
 * Works out the patrol bonus from the configured rate and builds the rule texts of a daily
 * challenge from the names of its enum values.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Config;

// What a patrol's heroes and a daily challenge's rules are worth, in numbers and in words.
public static partial class GameUtils
{
    /// <summary>
    /// Rarity 1 and below give 0; rarity 3 gives twice the configured rate.
    /// </summary>
    public static float GetPatrolBonusByRarity(int rarity) =>
        GameConfigManager.getInstance().CF_PATROL_RATE_EACH_RARITY * Math.Max(0, rarity - 1);

    public static string GetAdvantageText(DailyChallengeAdvantage advantage)
    {
        if (advantage != DailyChallengeAdvantage.ATKUp) return DescribeRule(advantage);

        // The config holds a fraction: 0.25 is shown as 25.
        float percent = GameConfigManager.getInstance().CF_DAILY_CHALLENGE_HERO_ATK_UP * 100;
        return DescribeRule(advantage, NumberHelper.Plain(percent));
    }

    public static string GetDisadvantageText(DailyChallengeDisadvantage disadvantage) => DescribeRule(disadvantage);

    static string DescribeRule(Enum rule, params object[] values) => Texts.Of($"DailyChallenge/{rule}_Desc", values);
}
