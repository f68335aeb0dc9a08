using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Invites friends: the player's own code, a friend's code, and a ladder of prizes for those who have joined.</summary>
public sealed class PopupReferFriend : SingletonPopup<PopupReferFriend>
{
    /// <summary>Under it is stored when it last opened by itself.</summary>
    public const string OfferKey = "invite_friend";

    const string PopupKey = "InviteFriend";
    const int UsualMinutesBetween = 1440;

    [Child] Label txtCountReferredFriend = null!;
    [Child] Label txtMyReferralCode = null!;
    [Child] SceneObject m_BtnEnterReferralCode = null!;
    [Child] RecyclingList rewardHolder = null!;

    List<DBReferralRewardsConfig> listDBReferralRewards = [];

    /// <summary>Whether the player has told nobody's code yet.</summary>
    public static bool MayEnterCode => DBHelper.GetPlayer()?.referral_by == "";

    static ReferFriendManager Manager => ReferFriendManager.getInstance();

    /// <summary>Whether it is to open by itself now, which it does every few days; a yes is noted as done.</summary>
    public static bool CheckShouldShow()
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.InviteFriend)) return false;

        int pause = DBHelper.GetConfigInt("minute_between_2_popup_invite_friend", UsualMinutesBetween);
        if (DBHelper.GetMinutesSincePopup(OfferKey) <= pause) return false;

        DBHelper.StampOfferPopup(OfferKey);
        return true;
    }

    public override void Show()
    {
        base.Show();
        listDBReferralRewards = DBHelper.GetDBReferralRewards();
        UserData.CountShowPopup(PopupKey);
        rewardHolder.SetItems(listDBReferralRewards, (ReferralRewardsItem cell, DBReferralRewardsConfig row) => cell.SetReward(
            row, listDBReferralRewards.ElementAtOrDefault(listDBReferralRewards.IndexOf(row) + 1), OnClaimReward));
        UpdateUI();
        ScrollToNext();
        QLGameLog.LogEvent(QLGameLogCode.refer_friend_open);
        Settle().Forget("Settling a friend's code");
    }

    public void UpdateUI()
    {
        rewardHolder.Rebind();
        txtMyReferralCode.Text = Manager.GetMyReferralCode();
        txtCountReferredFriend.SetTerm("InviteFriend/friends_joined", Manager.m_CountReferredFriend);
        m_BtnEnterReferralCode.SetActive(MayEnterCode);
    }

    /// <summary>Counts the friends who have joined anew. Without the server the screen closes.</summary>
    public void RequestData() => Manager.GetReferredFriend((ok, _) =>
    {
        if (!IsShowing()) return;
        if (ok)
        {
            UpdateUI();
            return;
        }
        Hide();
        if (!AccountExit.TellOfOtherDevice()) PopupMessage.ShowNoInternet();
    });

    public void OnClickInvite()
    {
        QLGameLog.LogEvent(QLGameLogCode.refer_friend_invite);
        Manager.InviteInstall(Manager.GetMyReferralCode());
        OfflineLogic.CountInvitation();
    }

    public void OnClickCopyCode()
    {
        MyUtils.CopyToClipboard(Manager.GetMyReferralCode());
        Toast.Show(Texts.Of("Common/copied"));
    }

    public void OnClickEnterReferralCode() => PopupEnterReferralCode.getInstance().Show(_ => UpdateUI());

    async Task Settle()
    {
        await ReferralCodes.Settle();
        if (IsShowing()) UpdateUI();
    }

    void OnClaimReward(DBReferralRewardsConfig reward) => Claiming.Start(
        this, () => OfflineLogic.ClaimReferralReward(reward, Manager.m_CountReferredFriend), () =>
        {
            UpdateUI();
            ScrollToNext();
        });

    /// <summary>To the first prize that waits, or else to the next one to reach.</summary>
    void ScrollToNext()
    {
        int next = listDBReferralRewards.FindIndex(row => ReferralRewardsItem.StateOf(row) != ClaimState.Taken);
        if (listDBReferralRewards.Count > 0) rewardHolder.ScrollTo(next < 0 ? listDBReferralRewards.Count - 1 : Math.Max(0, next - 1));
    }
}
