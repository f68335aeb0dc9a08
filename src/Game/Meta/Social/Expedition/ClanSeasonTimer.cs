/*
 * Asks for the current season whenever it is enabled and sets the TimeLeft beside it to the
 * season's end in local time. A failed call, or a season without a positive id, leaves the
 * countdown as it was.
 */
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Counts down to the end of the expedition's season.</summary>
[Requires(typeof(TimeLeft))]
public sealed class ClanSeasonTimer : Component
{
    protected override void OnEnable() => DoGetSeasonInfo().Forget("Asking for the expedition's season");

    async Task DoGetSeasonInfo()
    {
        var call = new ServerCall(this) { Retry = Retry.AtOnce, IsQuiet = true };
        var answer = await call.Send<ClanBattleSeasonResponse>(APIHelper.GetCurrentClanChallengeSeason);
        if (answer?.data is { id: > 0 } season) Get<TimeLeft>()?.Until(Clock.ToLocal(season.to));
    }
}
