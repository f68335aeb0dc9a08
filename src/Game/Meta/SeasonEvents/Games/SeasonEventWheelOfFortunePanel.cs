/*
 * Supplies the ring game with its prizes, clips and requests: Ask plays by ad or for a number of
 * plays, and a successful answer goes to Aim, which picks the cell where the light will stop.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The wheel of fortune: the light runs around a chest.</summary>
public sealed class SeasonEventWheelOfFortunePanel : SeasonEventRingPanel
{
    protected override string AdPlace => "season_event_wheel_of_fortune_ad";

    protected override SeasonEventItemType Prizes => SeasonEventItemType.WheelOfFortuneReward;

    /// <summary>
    /// The chest idles on the same clip while the light runs, so only the opening looks different.
    /// </summary>
    protected override (string, string, string) Clips => ("idle_chest_2", "idle_chest_2", "open_chest_2");

    protected override BaseResponse Ask(int plays, bool byAd)
    {
        var answer = byAd ? OfflineLogic.PlayWheelOfFortuneSeasonEventByAd() : OfflineLogic.PlayWheelOfFortuneSeasonEventMany(plays);
        if (answer.success > 0)
        {
            Aim(answer.reward_id,
                byAd ? QLGameLogCode.season_event_wheel_of_fortune_play_ad : QLGameLogCode.season_event_wheel_of_fortune_play);
        }
        return answer;
    }
}
