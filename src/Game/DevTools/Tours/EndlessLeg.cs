using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

/// <summary>The endless tower: its guide, its ranking, a place of the party, and a climb that is left.</summary>
public sealed class EndlessLeg : ModesTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyEvent>("btnDailyEvent");
        await tour.Open<PopupEndlessGuide>("btnGuide");
        await tour.Back();
        await tour.Open<PopupEndlessLeaderboard>("m_LeaderboardBtn");
        await tour.Back();
        await tour.Press("btnPlay", button => button.Object.GetInParent<EndlessMode>() is not null);
        await LeaveRun(tour, "endless tower");
        await tour.See<PopupDailyEvent>();
        await tour.Back();
    }
}
