using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The race against the clock.
public static partial class OfflineLogic
{
    /// <summary>Pays a trial whose chapter is cleared, once: in time, or while its clock runs again.</summary>
    public static BaseRewardResponse ClaimTimeTrial(DBTimeTrial trial) => Operation(gameData =>
    {
        if (TimeTrialUtils.CheckMissionStatus(gameData, trial.name_code).isClaim) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        if (!TimeTrialUtils.IsWon(trial)) return OfferIsOver();

        var record = TimeTrialUtils.RecordOf(trial);
        record.isDone = true;
        record.isClaim = true;
        QLGameLog.LogEvent($"time_trial_complete_mission_{trial.quest_mission}{trial.chapter_clear}");
        return Granted(GachaManager.OpenGachaBox(trial.reward_namecode), gameData, trial.reward_namecode);
    });
}
