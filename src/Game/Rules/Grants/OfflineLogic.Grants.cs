using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// Applying a reward bundle, and the operations that do nothing else.
public static partial class OfflineLogic
{
    /// <summary>Grants a bundle and saves all of it at once: the way for a feature to pay out.</summary>
    /// <param name="location">Where the reward comes from, for the log.</param>
    /// <param name="markClaimed">Runs in the same transaction, so that a reward is never both kept and claimable.</param>
    public static BaseRewardResponse Grant(
        OfferData? bundle, string location, Dictionary<string, string>? customData = null, Action<DBGameData>? markClaimed = null) =>
        Operation(gameData =>
        {
            markClaimed?.Invoke(gameData);
            return Granted(bundle, gameData, location, customData);
        });

    /// <summary>
    /// Applies a bundle to the game data and answers what it came to, without storing the new items: <see cref="Grant"/> does both.
    /// The bundle changes too, as "random" is settled and heroes that are owned turn into shards, so pass a copy of a stored one.
    /// </summary>
    public static BaseRewardData? GetReward(
        OfferData? offerData, DBGameData gameData, string location, Dictionary<string, string>? customData = null) =>
        offerData is null ? null : new RewardGrant(offerData, gameData, location, customData).Apply();

    public static BaseRewardResponse ReceiveAchievement(DBAchievement dbAchievement, int? multiplier = null)
    {
        if (AchievementUtils.GetAchievementComplete(dbAchievement.achieveId)) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(dbAchievement.rewards);
        var details = Details(("item_id", dbAchievement.achieveId));
        if (multiplier is { } times)
        {
            bundle.Multiple(times);
            details["multiplier"] = times.ToString();
        }
        return Grant(bundle, "achievement", details, _ => AchievementUtils.SetAchievementComplete(dbAchievement.achieveId));
    }

    /// <summary>Pays several achievements as one bundle.</summary>
    public static BaseRewardResponse ReceiveAchievements(List<DBAchievement> achievements)
    {
        var due = achievements.FindAll(achievement => !AchievementUtils.GetAchievementComplete(achievement.achieveId));
        if (due.Count == 0) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        var bundle = new OfferData();
        foreach (var achievement in due) bundle.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(achievement.rewards));
        var details = Details(("item_id", string.Join(',', due.Select(achievement => achievement.achieveId))));
        return Grant(bundle, "achievement", details, _ =>
            due.ForEach(achievement => AchievementUtils.SetAchievementComplete(achievement.achieveId)));
    }

    /// <summary>Pays the reward strings of several achievements of an event as one bundle.</summary>
    public static BaseRewardResponse GetEventAchievement(List<DBAchievement> listAchievements) => WhenDue(gameData =>
    {
        var bundle = new OfferData();
        foreach (var achievement in listAchievements)
        {
            bundle.AddOffer(GachaManager.GetBPOffer(achievement.gachabox));
            AchievementUtils.SetAchievementComplete(achievement.achieveId);
        }
        return Granted(bundle, gameData, "event_achivement");
    });

    /// <summary>Shows an advertisement and pays the row when it was watched; the answer comes before that and grants nothing.</summary>
    public static BaseRewardResponse ClaimAdRewards(DBAdRewards reward)
    {
        const string Location = "claim_ad_reward";
        QLAdUtils.ShowRewardedVideo(Location, watched =>
        {
            if (!watched) return;

            var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(reward.rewards);
            var details = Details(("reward_id", reward.reward_id), ("reward_goal", reward.goal));
            Grant(bundle, Location, details, gameData => gameData.data.GetAdRewards().current_level++);
            Messages.Post(GameEvent.UPDATE_MONEY);
        });
        return new BaseRewardResponse { data = new BaseRewardData() };
    }

    public static BaseRewardResponse ReceiveInterReward(OfferData? offerData, string location)
    {
        var answer = Grant(offerData, "inter_reward", Details(("location", location)));
        QLGameLog.LogEvent(QLGameLogCode.receive_inter_reward, ("location", location));
        return answer;
    }

    public static BaseRewardResponse GetRewardGacha(string gachaBox, string location)
    {
        var answer = Grant(GachaManager.OpenGachaBox(gachaBox), location);
        QLGameLog.LogEvent(QLGameLogCode.receive_start_chest);
        return answer;
    }

    /// <summary>Pays a box, or a reward string when no box has that name.</summary>
    public static BaseRewardResponse GetEndlessRewardString(string rewardBox, string location)
    {
        bool isBox = DBHelper.GetListGachaBox(rewardBox).Count > 0;
        var answer = Grant(isBox ? GachaManager.OpenGachaBox(rewardBox) : GachaManager.GetBPOffer(rewardBox), location);
        QLGameLog.LogEvent(QLGameLogCode.receive_endess_reward);
        return answer;
    }

    /// <summary>Pays a mail's gift, once.</summary>
    public static V2_MailReceiveRewardResponse ReceiveMailReward(DBMail dbMail) => Operation(gameData =>
    {
        if (!MailUtils.HasGiftWaiting(dbMail) || dbMail.IsExpired()) return Refuse<V2_MailReceiveRewardResponse>(ErrorCode.NONE);

        MailUtils.SetMailRewardReceive(dbMail.id);
        var gift = Json.Clone(dbMail.gift!);
        return new() { success = 1, data = As<MailRewardData>(Keep(gift, gameData, "mail", Details(("mail_id", dbMail.id)))) };
    });

    public static WatchAdRewardResponse WatchAdReward(string location, OfferData? data) => Operation(gameData => new WatchAdRewardResponse
    {
        success = 1,
        data = As<WatchAdRewardData>(Keep(data, gameData, "watch_ad_reward", Details(("location", location)))),
    });

    static BaseRewardResponse Granted(
        OfferData? bundle, DBGameData gameData, string location, Dictionary<string, string>? details = null) =>
        new() { success = 1, data = Keep(bundle, gameData, location, details) };

    /// <summary>
    /// Keeps for the player what he has earned somewhere and not taken before it begins anew there. The home hands it over; the caller saves.
    /// </summary>
    /// <param name="place">The term by which he knows it.</param>
    public static void Leave(string place, params IEnumerable<OfferData?> prizes)
    {
        var left = new OfferData();
        foreach (var prize in prizes) left.AddOffer(prize);
        if (!left.IsEmpty()) DBHelper.State.prizes_left.GetOrNew(place).AddOffer(left);
    }

    /// <summary>Hands all of it over.</summary>
    public static BaseRewardResponse TakeLeft() => WhenDue(gameData =>
    {
        var left = gameData.data.prizes_left;
        if (left.Count == 0) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        var owed = new OfferData();
        foreach (var prizes in left.Values) owed.AddOffer(prizes);
        left.Clear();
        return Granted(owed, gameData, "prizes_left");
    });

    /// <summary>Applies a bundle and stores its items, as a step of an operation.</summary>
    static BaseRewardData? Keep(OfferData? bundle, DBGameData gameData, string location, Dictionary<string, string>? details = null)
    {
        var reward = GetReward(bundle, gameData, location, details);
        DBHelper.SaveBaseReward(reward);
        return reward;
    }

    static T? As<T>(BaseRewardData? reward) where T : BaseRewardData, new()
    {
        if (reward is null) return null;

        var copy = new T();
        copy.ImportFrom(reward);
        return copy;
    }
}
