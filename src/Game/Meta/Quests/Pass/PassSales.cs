/*
 * Builds a Sale for each thing that the pass gives or sells: task points, level rewards, second
 * claims for an ad, premium tracks and skipped points. Each pairs a function that yields the deal,
 * with its price and any lock, with one that carries it out through OfflineLogic. The answers pass
 * through Follow, which lets the pass move on after a success. SkipTo asks for the payment and
 * runs its sale itself; the other sales are returned for the caller to start.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>All that the pass claims and sells. Each success is logged, and told to every part of the pass that shows.</summary>
static class PassSales
{
    const string Ended = "BattlePass/bp_ended";

    static string? NameCode => DBHelper.GetBPSeason(DBHelper.State.bp_season)?.name_code;

    /// <summary>
    /// Null when sales are open, else the term that says why not. Claims do not ask this, so the
    /// rewards of an ended season can still be collected.
    /// </summary>
    static string? WhyNotSold => BattlePassUtils.IsCurrent ? null : Ended;

    /// <param name="place">Of the task's button.</param>
    public static Sale Points(DBBattlePassTask task, Vector2 place) => new(
        () => Once(Price.Free, BattlePassUtils.CanClaimTask(task)),
        _ => Follow(OfflineLogic.ClaimBPTask(task), () => QLGameLog.LogClaimBPTask(task)))
    {
        Present = Claiming.FlyFrom(place),
    };

    /// <summary>
    /// The deal is a function, so CanClaim is read when the deal is asked for and not when the box
    /// was drawn.
    /// </summary>
    public static Sale Reward(DBBattlePassReward level, BPRewardType type) => new(
        () => Once(Price.Free, BattlePassUtils.CanClaim(level, type)),
        _ => Follow(OfflineLogic.ClaimBPReward(level, type), () => LogClaim(QLGameLogCode.battle_pass_claim, level, type)));

    public static Sale RewardAgain(DBBattlePassReward level, BPRewardType type) => new(
        () => Once(Price.Ad("bp_reclaim_ad"), BattlePassUtils.OffersReClaim(level, type)),
        _ => Follow(OfflineLogic.ReClaimBPReward(level, type), () => LogClaim(QLGameLogCode.battle_pass_reclaim, level, type)))
    {
        // Filled in when the sale is built, so it names the season of that moment.
        AdDetails = new() { ["item_namecode"] = $"{NameCode} | {DBHelper.State.bp_season} | {level.rewardId} | {type}" },
    };

    /// <summary>
    /// Left is 0 once the track is owned. Present does nothing, since the message in Done tells of
    /// the purchase.
    /// </summary>
    public static Sale Premium(BPRewardType type, Action bought) => new(
        () => new Deal(BattlePassUtils.GetPremiumPrice(type)) { Locked = WhyNotSold, Left = BattlePassUtils.OwnsTrack(type) ? 0 : null },
        purchase => Follow(OfflineLogic.PurchaseBPPremium(purchase, type), () =>
        {
            QLGameLog.LogPurchaseBP();
            Log(QLGameLogCode.battle_pass_purchase_success, ("bp_type", type));
        }))
    {
        Name = NameOf(type),
        Changed = bought,
        Present = _ => Task.CompletedTask,
        Done = () => PopupMessage.Show(LanguageUtils.GetPurchaseSuccessMsg(), Texts.Of(NameOf(type))),
    };

    /// <summary>Asks how the points up to a level are to be paid, and sells them.</summary>
    public static async Task SkipTo(Component screen, DBBattlePassReward level, bool offersAd)
    {
        // For a level at 250 tokens and a player with 220, this is 30 points, or 120 rubies at the
        // default rate of 4. Below 1 the level is already reached.
        int points = level.token - DBHelper.State.bp_token;
        if (points < 1 || !BattlePassUtils.IsCurrent) return;

        Log(QLGameLogCode.battle_pass_unlock_now_click);
        // Level and price are fixed before the question, so the ruby sale charges the price that
        // the player was shown.
        int index = BattlePassUtils.GetCurrentBPLevel();
        int price = BattlePassUtils.GetSkipPrice(level.token);
        var question = new ConfirmItemData
        {
            deal = Price.Ruby(price),
            quantity = points,
            text_code = "buy_bp_point",
            showConfirmAd = offersAd,
            ads_left = DBHelper.State.bp_ad_skip,
        };
        var payment = await PopupConfirmRubyOrAd.ShowAsync(null, question);
        // Each answer leads to a sale of its own; with neither flag set nothing is sold.
        if (payment.confirmRuby) await Skip(Price.Ruby(price), () => OfflineLogic.ByPassBP(index, level.token, price)).Run(screen);
        if (payment.confirmAd) await Skip(Price.Ad("bp_pass_ad"), () => OfflineLogic.ByPassBPForAd(index, level.token)).Run(screen);
    }

    /// <summary>The term of a track's name.</summary>
    public static string NameOf(BPRewardType type) => type == BPRewardType.Premium2 ? "BattlePass/bp_pack2" : "BattlePass/bp_pack1";

    /// <summary>Logs an event with the player's level and season.</summary>
    public static void Log(string code, params (string, object?)[] more) => Log(code, BattlePassUtils.GetCurrentBPLevel(), more);

    static Sale Skip(Price price, Func<BaseResponse> rule)
    {
        // The month can end while the question or the ad is shown.
        int season = DBHelper.State.bp_season;
        // A changed season locks the sale even if the new one is running, because the level that
        // was asked about belongs to the old one.
        return new Sale(
            () => new Deal(price) { Locked = season == DBHelper.State.bp_season ? WhyNotSold : Ended },
            _ => Follow(rule(), () => Log(QLGameLogCode.battle_pass_unlock_now_success)))
        {
            // SkipTo has already put the question.
            Confirm = Sale.HasAsked,
        };
    }

    /// <summary>
    /// Whatever the reason that it is not due, an unfinished task included, the lock shows the same
    /// term.
    /// </summary>
    static Deal Once(Price price, bool isDue) => new(price) { Locked = isDue ? null : "Common/claimed" };

    /// <summary>A claim can clear the way for new tasks, or for the next season.</summary>
    static BaseResponse Follow(BaseResponse answer, Action log)
    {
        // A refusal goes back as it is, with no log, reset or message.
        if (answer.success <= 0) return answer;

        // The log comes first, because the reset can begin another season and the log reads level,
        // season and name from the state. The messages come last, so that the panels redraw from
        // the settled state.
        log();
        BattlePassUtils.CheckAndResetBattlePass();
        Messages.Post(GameEvent.UPDATE_BP_TOKEN);
        Messages.Post(GameEvent.BP_UPDATE_NOTI);
        return answer;
    }

    static void LogClaim(string code, DBBattlePassReward level, BPRewardType type)
    {
        // Logs the level of the claimed box, where the public Log would give the level that the
        // player has reached.
        Log(code, level.rewardId, [("claim_type", type)]);
        QLGameLog.LogClaimBPReward(level);
    }

    static void Log(string code, int level, (string, object?)[] more) =>
        QLGameLog.LogEvent(code, [("level", level), ("season_id", DBHelper.State.bp_season), ("name_code", NameCode), .. more]);
}
