using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// Inviting friends, and being invited.
public static partial class OfflineLogic
{
    const string EnteredCode = "entered_referral_code";

    /// <summary>Pays a rung of the ladder.</summary>
    /// <param name="friends">How many have joined with the player's code.</param>
    public static BaseRewardResponse ClaimReferralReward(DBReferralRewardsConfig row, int friends) => Operation(gameData =>
    {
        if (friends < row.goal || gameData.data.IsClaimedReferralReward(row.goal)) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        gameData.data.SetClaimedReferralReward(row.goal, 1);
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards);
        var details = Details(("reward_id", row.reward_id), ("reward_goal", row.goal), ("invited_friends", friends));
        return Granted(bundle, gameData, "invite_friend", details);
    });

    /// <summary>The code that the server was asked to accept, until its answer has been counted.</summary>
    public static string NotedReferralCode => UserData.GetDataString(EnteredCode);

    /// <summary>Stores a code before it is sent; an empty one for one that was refused.</summary>
    public static void NoteReferralCode(string code) => Operation(_ =>
    {
        UserData.SetDataString(EnteredCode, code);
        return Done<BaseResponse>();
    });

    /// <summary>Pays for the noted code, once the server has accepted it, and stores by whom the player was invited.</summary>
    public static BaseRewardResponse EnterReferralCode(string code) => Operation(gameData =>
    {
        if (DBHelper.GetPlayer() is not { } player || code == "" || NotedReferralCode != code) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        UserData.SetDataString(EnteredCode, "");
        player.referral_by = code;
        DBHelper.SavePlayer(player);
        Deeds.Record(Deed.ReferFriend);
        return Granted(new OfferData { ruby = GameConfigManager.instance.CF_REFERAL_RUBY_REWARD }, gameData, "enter_referral_code");
    });

    /// <summary>Counts an invitation for the quests that ask for one.</summary>
    public static BaseResponse CountInvitation() => Operation(_ =>
    {
        Deeds.Record(Deed.InviteFriend);
        return Done<BaseResponse>();
    });
}
