/*
 * Works through the battle pass in one stay on its page: a free reward, a skipped level, the two
 * premium tracks and a task. Each purchase has to lead back to the pass before its reward can be
 * claimed, which BuyTrack sees to. The level and the points are read just before the step that
 * should raise them, so that earlier claims do not blur the check.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Claims a level and a task of the pass, skips a level, and buys both premium tracks.</summary>
public sealed class BattlePassLeg : DailyTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupBattlePass>("btnBattlePass");
        await Claim<PopupBattlePass>(tour, "boxRewardNormal", Calls);

        int level = BattlePassUtils.GetCurrentBPLevel();
        await tour.Open<PopupConfirmRubyOrAd>("btnPass");
        await Claim<PopupBattlePass>(tour, "BtnRuby");
        tour.Expect(BattlePassUtils.GetCurrentBPLevel() == level + 1, "a level of the pass skipped");

        await BuyTrack(tour, "boxRewardPremium");
        await BuyTrack(tour, "boxRewardPremium2");
        tour.Expect(BattlePassUtils.IsPurchasedBP() && BattlePassUtils.IsPurchasedBP2(), "both premium tracks open");

        // Taken only after the tracks are bought and claimed, so that a rise can come from the
        // task alone.
        int tokens = DBHelper.State.bp_token;
        await tour.Press("tabTasks");
        await tour.Reach("pass tasks", Tour.Shows<PanelBPMission>);
        await tour.Press("m_BtnMain", IsClaim);
        tour.Expect(DBHelper.State.bp_token > tokens, "the points of a task");
    }

    /// <summary>
    /// Buys whichever track the pass offers next, then claims from the given box; the calls
    /// therefore have to come in the order of the tracks.
    /// </summary>
    static async Task BuyTrack(Tour tour, string box)
    {
        await tour.Open<PopupPurchaseBP>("m_BtnBuy");
        await tour.Open<PopupDemoStore>("m_BtnBuy");
        await tour.Open<PopupMessage>("BtnBuy");
        await tour.LetBotPlay("the way back to the pass", () => Canvas.TopDialog?.Get<PopupBattlePass>() is not null);
        await Claim<PopupBattlePass>(tour, box, Calls);
    }
}
