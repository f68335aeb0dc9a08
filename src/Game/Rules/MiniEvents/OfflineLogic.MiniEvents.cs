using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What the small games share.
public static partial class OfflineLogic
{
    /// <summary>Pays a chest of the event's bar, once in a run and not after its end.</summary>
    public static BaseRewardResponse ClaimMiniEventChest(MiniEventType type, int chestId) => Operation(gameData =>
    {
        if (!MiniEventUtils.CheckMiniEventAvailable(type)) return Refuse<BaseRewardResponse>(ErrorCode.MINI_EVENT_END);

        var row = MiniEventUtils.GetProgressRewards(type).Find(chest => chest.index == chestId);
        if (row is null || DBHelper.GetPlayerMiniEventRewardPoint(type) < row.goal || DBHelper.IsMiniEventRewardChestClaim(type, chestId))
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        DBHelper.SetMiniEventRewardChestClaim(type, chestId, true);
        QLGameLog.LogEvent(QLGameLogCode.mini_event_progress_claim_chest,
            ("event_code", MiniEventUtils.GetMiniEventNameCode(type)),
            ("current_day", MiniEventUtils.GetRecord(type)?.last_day_login), ("chest_id", chestId));
        return Granted(
            ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), gameData, $"mini_event_{type}_reward",
            Details(("reward_index", chestId)));
    });

    /// <summary>Leaves what the player has won in the last run of an event, and not picked up.</summary>
    public static void LeaveMiniEvent(MiniEventType type)
    {
        var state = DBHelper.State;
        var owed = new OfferData();
        foreach (var row in MiniEventUtils.GetReadyChests(type))
        {
            MiniEventUtils.GetRecord(type)!.reward_progress_claim[row.index] = true;
            owed.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards));
        }
        if (type == MiniEventType.Graveyard)
        {
            owed.AddOffer(TakeGraveyardToolsRewards(state));
            if (GetGraveyardGateRewardLeft() is { } ofGate)
            {
                owed.AddOffer(ofGate);
                GoDown(state);
            }
        }
        Leave(MiniEventUtils.GetPlace(type), owed);
        DBHelper.SaveGameData();
    }

    /// <summary>Counts a play, and takes its token or one of the day's plays for an ad, which the caller has shown.</summary>
    /// <returns>The refusal, with nothing taken; null when the game may begin.</returns>
    static T? PayForPlay<T>(DBGameData gameData, MiniEventType type, bool byAd) where T : BaseResponse, new()
    {
        if (MiniEventUtils.GetRecord(type) is not { } record) return Refuse<T>(ErrorCode.MINI_EVENT_NOT_FOUND);
        if (byAd && record.mini_event_ad_play < 1) return Refuse<T>(ErrorCode.MINI_EVENT_NOT_AD_PLAY_TIME);
        if (!byAd && MiniEventUtils.GetTokens(type) < 1) return Refuse<T>(ErrorCode.MINI_EVENT_NOT_ENOUGH_TOKEN);

        record.today_play++;
        if (byAd) record.mini_event_ad_play--;
        else DBHelper.DecreaseMiniEventToken(gameData, type, 1, MiniEventUtils.GetMiniEventNameCode(type));
        return null;
    }
}
