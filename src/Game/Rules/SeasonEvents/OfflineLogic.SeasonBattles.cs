using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;

namespace Gildrun.Rules;

// The festival's battles, as far as its record counts them.
public static partial class OfflineLogic
{
    /// <summary>Counts a battle that starts, or takes that back with its stamina when it could not be opened.</summary>
    /// <param name="byAd">It was started for an ad, and leaves the day's other battles.</param>
    public static BaseResponse CountSeasonEventBattle(bool byAd, int battles, int staminaBack = 0) => Operation(gameData =>
    {
        var season = Festival;
        season.total_play_battle += battles;
        if (byAd) season.today_play_battle_ad += battles;
        else season.today_play_battle += battles;
        if (gameData.stamina.type == DBStamina.Regenerating) gameData.stamina.value += staminaBack;
        return Done<BaseResponse>();
    });

    /// <summary>Counts a finished run in a boss world, and adds the world's prize to the run's when there have been enough.</summary>
    static void CountBossRun(OfferData reward)
    {
        var run = GameDataManager.getInstance();
        if (SeasonEventUtils.GetBossWorlds().Find(world => world.id == run.m_CurWorld) is not { } row)
            return;

        Festival.boss_runs.Increase(row.id, 1);
        if (Festival.boss_runs[row.id] == Math.Max(1, row.reward_goal))
            reward.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards));
    }
}
