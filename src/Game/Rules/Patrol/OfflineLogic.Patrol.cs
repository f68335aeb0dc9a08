using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What the patrol brings home.
public static partial class OfflineLogic
{
    /// <summary>Pays the whole hours that wait, and starts the patrol's clock again.</summary>
    public static BaseRewardResponse ClaimPatrol() => Operation(gameData =>
    {
        int level = DBHelper.GetPatrolLevel();
        if (PatrolUtils.GetWaitingReward() is not { } reward) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        var patrol = gameData.data.patrol_data;
        patrol.SetReceiveTime();
        Deeds.Record(Deed.NormalPatrol);
        var answer = PayPatrol(gameData, reward, level, isQuick: false);
        patrol.count_claim_normal++;
        return answer;
    });

    /// <summary>Takes one of the day's quick patrols and its price; the caller has shown the ad. The patrol's clock runs on.</summary>
    public static BaseRewardResponse ClaimQuickPatrol(QuickPatrolType type) => Operation(gameData =>
    {
        if (PatrolUtils.GetQuickPatrolsLeft(type) < 1 || PatrolUtils.GetQuickReward() is not { } reward)
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        if (LacksQuickPatrolPrice(gameData, type) is { } refusal) return refusal;

        if (type == QuickPatrolType.Stamina) PayQuickPatrolInStamina(gameData);
        else if (type == QuickPatrolType.Ruby) PayQuickPatrolInRubies(gameData);
        else PayQuickPatrolByAd(gameData.data.patrol_data, reward);

        Deeds.Record(Deed.QuickPatrol);
        return PayPatrol(gameData, reward, DBHelper.GetQuickPatrolLevel(), isQuick: true);
    });

    static BaseRewardResponse? LacksQuickPatrolPrice(DBGameData gameData, QuickPatrolType type) => type switch
    {
        QuickPatrolType.Ruby => LacksRuby<BaseRewardResponse>(gameData, PatrolUtils.RubyCost),
        QuickPatrolType.Stamina when !HasStamina(gameData, PatrolUtils.GetStaminaPrice()) =>
            Refuse<BaseRewardResponse>(ErrorCode.STAMINA_NOT_ENOUGH),
        _ => null,
    };

    // Unlike a run, it lowers the number behind unlimited stamina too. Log and quests count the price before a clan's discount.
    static void PayQuickPatrolInStamina(DBGameData gameData)
    {
        int cost = PatrolUtils.StaminaCost, before = gameData.stamina.value;
        gameData.stamina.value = Math.Max(0, before - PatrolUtils.GetStaminaPrice());
        GameTracking.TrackAssetDecrease(gameData, Stamina, "quick_patrol", GameTracking.Change(cost, before, gameData.stamina.value));
        Deeds.Record(Deed.SpendStamina, cost);
        gameData.data.patrol_data.count_quick_claim_stamina++;
        gameData.data.patrol_data.quick_patrol_time_stamina++;
    }

    static void PayQuickPatrolInRubies(DBGameData gameData)
    {
        DBHelper.DecreaseRuby(gameData, PatrolUtils.RubyCost, "quick_patrol_ruby", null);
        gameData.data.patrol_data.count_quick_claim_ruby++;
        gameData.data.patrol_data.quick_patrol_time_stamina++;
    }

    static void PayQuickPatrolByAd(PatrolData patrol, OfferData reward)
    {
        reward.gold = PatrolConfig.Raise(reward.gold, PatrolUtils.AdBonus);
        reward.exp = PatrolConfig.Raise(reward.exp, PatrolUtils.AdBonus);
        patrol.count_quick_claim_ad++;
        patrol.quick_patrol_time_ad++;
    }

    static BaseRewardResponse PayPatrol(DBGameData gameData, OfferData reward, int level, bool isQuick)
    {
        var details = Details(("patrol_level", level), ("quick_patrol", isQuick ? "true" : "false"));
        var answer = Granted(reward, gameData, "reward_patrol", details);
        Deeds.Record(Deed.ClaimPatrolGold, reward.gold);
        LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.ClaimPatrol, gameData.data.patrol_data.CountTotalClaim());
        return answer;
    }
}
