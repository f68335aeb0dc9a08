using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;

namespace Gildrun.Rules;

// The prizes of the challenge of the day and of the trials: each once for nothing, and once more for an ad.
public static partial class OfflineLogic
{
    /// <param name="prize">What the chest was seen to hold.</param>
    /// <param name="step">What is claimed; after an ad, the second time.</param>
    public static BaseRewardResponse ClaimDailyChallengeChest(int number, OfferData prize, PrizeStep step)
    {
        // A day can end under the open card or during the ad, and its chests with it.
        DailyChallengeUtils.CheckDailyChallengeTime();
        return Operation(gameData =>
        {
            if (DailyChallengeUtils.StepOf(number) != step) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

            DailyChallengeUtils.ChestOf(number).Take(step);
            return Granted(Json.Clone(prize), gameData, "claim_daily_challenge_reward", Details(("chest_daily_challenge", number)));
        });
    }

    /// <inheritdoc cref="ClaimDailyChallengeChest"/>
    public static BaseRewardResponse ClaimTrial(DBChallengeMode trial, PrizeStep step) => Operation(gameData =>
    {
        var mission = gameData.data.GetChallengeMission(trial.world, trial.number);
        if (mission?.StepOf(GameConfigManager.getInstance().CF_CHALLENGE_RECLAIM_AD) != step || trial.rewards.Count == 0)
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        mission.Take(step);
        string location = step == PrizeStep.Ready ? "claim_challenge_mode_reward" : "claim_challenge_mode_reward_ad";
        return Granted(trial.rewards[0].ConvertToOfferData(), gameData, location);
    });
}
