using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The battle pass. Its screens decide what is due; nothing here pays twice, or sells what the next reset would wipe.
public static partial class OfflineLogic
{
    public static ClaimBPTaskResponse ClaimBPTask(DBBattlePassTask bpTask) => Operation(gameData =>
    {
        if (BattlePassUtils.IsTaskClaimed(bpTask)) return Refuse<ClaimBPTaskResponse>(ErrorCode.NONE);

        int tokens = BattlePassUtils.GetTokenCount(bpTask);
        DBHelper.IncreaseBPToken(gameData, tokens, "bp_task");
        AchievementUtils.SetAchievementComplete(bpTask.action);
        return new ClaimBPTaskResponse { success = 1, data = new BaseRewardData { bp_token = tokens } };
    });

    /// <summary>Counts the finished tasks of a season that has ended, also in a month without a pass, when no other points count.</summary>
    public static BaseResponse CountFinishedBPTasks() => WhenDue(gameData =>
    {
        foreach (var task in BattlePassUtils.GetTasks(gameData.data.bp_season))
        {
            if (BattlePassUtils.IsFull || !BattlePassUtils.IsTaskWaiting(task)) continue;

            gameData.data.bp_token = Amounts.Add(gameData.data.bp_token, BattlePassUtils.GetTokenCount(task));
            AchievementUtils.SetAchievementComplete(task.action);
        }
        return Done<BaseResponse>();
    });

    /// <summary>Leaves all that the player has reached in his season, and not taken.</summary>
    public static BaseResponse LeaveBattlePass() => WhenDue(gameData =>
    {
        foreach (var level in DBHelper.GetListBPReward(gameData.data.bp_season))
        {
            foreach (var type in BattlePassUtils.Tracks.Where(type => BattlePassUtils.CanClaim(level, type)))
            {
                BattlePassUtils.SetClaim(level, type, 1);
                Leave("GameFeatures/BattlePass", BundleOf(level, type));
            }
        }
        return Done<BaseResponse>();
    });

    public static BaseRewardResponse ClaimBPReward(DBBattlePassReward bpReward, BPRewardType type) => Operation(gameData =>
    {
        if (BattlePassUtils.IsClaim(bpReward, type)) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        BattlePassUtils.SetClaim(bpReward, type, 1);
        return Granted(BundleOf(bpReward, type), gameData, "battle_pass", Details(("bp_index", gameData.data.bp_season)));
    });

    /// <summary>The second helping, which follows an ad.</summary>
    public static BaseRewardResponse ReClaimBPReward(DBBattlePassReward bpReward, BPRewardType type) => Operation(gameData =>
    {
        if (BattlePassUtils.IsReClaim(bpReward, type)) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        BattlePassUtils.SetReClaim(bpReward, type, 1);
        var details = Details(("bp_index", gameData.data.bp_season), ("bp_level", bpReward.rewardId), ("bp_type", type));
        return Granted(BundleOf(bpReward, type), gameData, "reclaim_battle_pass", details);
    });

    /// <summary>Opens a premium track for the running season.</summary>
    /// <param name="data">The store's record, without which nothing opens.</param>
    public static BaseRewardResponse PurchaseBPPremium(PurchaseItemData? data, BPRewardType rewardType) => Operation(gameData =>
    {
        if (data is null || !BattlePassUtils.CanPurchase(rewardType)) return Refuse<BaseRewardResponse>(ErrorCode.PURCHASE_FAIL);

        string key = BattlePassUtils.GetCurrentBPTaskFrame(BattlePassUtils.Season);
        if (rewardType == BPRewardType.Premium2) gameData.data.bp_purchase2 = key;
        else gameData.data.bp_purchase = key;

        GameTracking.TrackPurchase(gameData, 1, "battle_pass", data, (float)BattlePassUtils.GetPremiumPrice(rewardType).Dollars);
        QLGameLog.LogPurchaseEvent(QLGameLogCode.battle_pass_purchase, data);
        KeepReceipt(data.iap_id, "battle_pass", data.iap_id);
        return Done<BaseRewardResponse>();
    });

    /// <summary>Fills the player's points up to <paramref name="tokenNext"/>, for rubies.</summary>
    public static BaseRewardResponse ByPassBP(int index, int tokenNext, int price) =>
        Operation(gameData => SkipTo(gameData, index, tokenNext, price));

    /// <summary>The same for one of the day's ads, which has been watched.</summary>
    public static BaseRewardResponse ByPassBPForAd(int index, int tokenNext) => Operation(gameData =>
    {
        if (gameData.data.bp_ad_skip < 1) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        var answer = SkipTo(gameData, index, tokenNext, price: 0);
        if (answer.success > 0) gameData.data.bp_ad_skip--;
        return answer;
    });

    static BaseRewardResponse SkipTo(DBGameData gameData, int index, int tokenNext, int price)
    {
        int missing = tokenNext - gameData.data.bp_token;
        if (missing < 1 || !BattlePassUtils.IsCurrent) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        if (LacksRuby<BaseRewardResponse>(gameData, price) is { } refusal) return refusal;

        var details = Details(("bp_index", index), ("price", price));
        DBHelper.DecreaseRuby(gameData, price, "bp_pass", details);
        DBHelper.IncreaseBPToken(gameData, missing, "bp_pass", details);
        QLGameLog.LogByPassBP(index, price, tokenNext);
        return new BaseRewardResponse { success = 1, data = new BaseRewardData { bp_token = missing } };
    }

    static OfferData? BundleOf(DBBattlePassReward level, BPRewardType type) =>
        BattlePassUtils.GetBox(level, type) is [_, ..] box ? ItemRewardDataConfig.ConvertListRewardConfigToOfferData(box) : null;
}
