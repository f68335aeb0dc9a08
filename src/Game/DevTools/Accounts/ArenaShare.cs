using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>A formation and the day's tickets for who may enter the arena; the other players' games know of him too.</summary>
public sealed class ArenaShare : ReachShare
{
    public override async Task Finish(Reach reach)
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Arena)) return;

        DBHelper.GetArenaFormation();
        DBHelper.State.ResetDailyArena();

        await Reach.TellProgress();
        await TaskRunner.Run(new DBUpdateTask { name_code = TaskConstant.TASK_UPDATE_PLAYER_DATA_PVP, data = ArenaSnapshot.Take() ?? "" });
    }
}
