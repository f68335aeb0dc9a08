using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The second lucky spin: a clam shakes while the light runs around it. It is not played for ads.</summary>
public sealed class SeasonEventSpinPanel2 : SeasonEventRingPanel
{
    protected override SeasonEventItemType Prizes => SeasonEventItemType.Spin;

    protected override (string, string, string) Clips => ("Idle_start", "Shake", "Open");

    protected override BaseResponse Ask(int plays, bool byAd)
    {
        var answer = OfflineLogic.SpinSeasonEventMany(plays);
        if (answer.success > 0) Aim(answer.reward_id, QLGameLogCode.season_event_spin);
        return answer;
    }
}
