using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;

namespace Gildrun.Rules;

// The end of a run through an event dungeon.
public static partial class OfflineLogic
{
    /// <param name="rooms">How many rooms were cleared; their prizes wait at the dungeon's card.</param>
    public static BaseRewardResponse FinishDungeon(DBEvent dungeon, EventDifficult difficulty, bool isWin, int rooms, OfferData? reward) =>
        Operation(gameData =>
        {
            CountResult(gameData, GameMode.Event, dungeon.worldId, isWin);
            gameData.data.AddPlayCountByLevel(gameData.level);
            UserData.SetEventRoomComplete(dungeon.worldId, (int)difficulty, rooms);
            if (isWin && EventUtils.HasShardRun(dungeon)) EventUtils.SetShardRun(dungeon, EventUtils.GetShardRun(dungeon) + 1);
            return Granted(reward, gameData, "event_battle", Details(("item_id", dungeon.worldId)));
        });
}
