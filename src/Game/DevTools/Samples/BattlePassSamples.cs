/*
 * Lists the battle pass popups as samples in several states of the pass: with tasks done, climbed
 * to the end, bought and partly claimed, or seen a month later. The Prepare functions write the
 * pass's fields in DBHelper.State, with BattlePassUtils for claims and reward points. The Show
 * functions then open the popup and bring up a tab or extra lines.
 */
using Gildrun.Data;
using Gildrun.Meta.Quests;

namespace Gildrun.DevTools;

sealed class BattlePassSamples : PopupSamples
{
    const int World = 8;

    protected override Sample[] Samples =>
    [
        Of<PopupBattlePass>() with { World = World },
        Of<PopupBattlePass>(ShowTasks) with { Variant = "Tasks", World = World },
        Of<PopupBattlePass>(ShowTasks) with { Variant = "Held", World = World, Prepare = FinishTasksOfYesterday },
        Of<PopupBattlePass>(ShowTasks) with { Variant = "Full", World = World, Prepare = Climb },
        Of<PopupBattlePass>() with { Variant = "Bought", World = World, Prepare = BuyAndClaim },
        Of<PopupBattlePass>() with { Variant = "Ended", World = World, Prepare = () => Clock.Fake(Clock.UtcNow.AddMonths(1)) },
        Of<PopupPurchaseBP>() with { World = World },
        Of<PopupPurchaseBP>(popup => popup.ShowPurchaseBP(is_promax: true)) with { Variant = "Royal", World = World },
        Of<PopupPurchaseBP>(ShowBoosts) with { Variant = "Boosts", World = World },
        Of<PopupAchievementComplete>(popup => popup.Show(["PassDaily_PlayRun_1", "PassDaily_KillEnemy_500", "PassSeason_KillEnemy_15000"]))
            with { ClosedByGame = true },
    ];

    static void ShowTasks(PopupBattlePass popup)
    {
        popup.Show();
        popup.ShowTab(PopupBattlePass.TasksTab);
    }

    static void FinishTasksOfYesterday()
    {
        // The reset check runs before the three runs are recorded, so it cannot clear them. The
        // daily frame is blanked last, so neither call can overwrite it.
        BattlePassUtils.CheckAndResetBattlePass();
        AchievementUtils.RecordAchievement(BattlePassTaskNameCode.PlayRun, 3);
        DBHelper.State.bp_daily_frame = "";
    }

    /// <summary>
    /// Takes the token count from the season's last reward, so the pass stands at its end whatever
    /// the number of levels.
    /// </summary>
    static void Climb() => DBHelper.State.bp_token = BattlePassUtils.GetLastRewardPoint(DBHelper.State.bp_season);

    static void BuyAndClaim()
    {
        DBHelper.State.bp_purchase = BattlePassUtils.GetCurrentBPTaskFrame(BattlePassUtils.Season);
        // Needs at least five levels, since levels[4] is read by index: levels 0 to 3 get the
        // premium claim, level 4 the normal one.
        var levels = DBHelper.GetListBPReward(DBHelper.State.bp_season);
        foreach (var level in levels.Take(4)) BattlePassUtils.SetClaim(level, BPRewardType.Premium, 1);
        BattlePassUtils.SetClaim(levels[4], BPRewardType.Normal, 1);
    }

    // No shipped level holds a boost, so no screen places their lines.
    static void ShowBoosts(PopupPurchaseBP popup)
    {
        popup.Show();
        var place = popup.Object.FindBelow("m_Contents")!;
        // If the popup has already placed boost lines, they are left alone and the three below are
        // not added.
        if (place.GetInChildren<BPBoostItem>() is not null) return;

        // The 0.15f makes the values floats, so the 0 and the 5 are converted.
        foreach (var (boost, value) in new[] { ("unlock_bp_premium", 0), ("atk_percent", 0.15f), ("energy_add", 5) })
            Template.Load("Prefabs/UI/BattlePass/BPBoostItem")!.Instantiate<BPBoostItem>(place).SetItem(boost, value);
    }
}
