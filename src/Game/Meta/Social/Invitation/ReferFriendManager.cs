using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Knows how many friends joined with the player's code, which only the server counts.</summary>
public sealed class ReferFriendManager : SingletonObject<ReferFriendManager>
{
    bool m_IsAsking;

    /// <summary>As the server last told.</summary>
    public int m_CountReferredFriend { get; private set; }

    /// <summary>Answers whether the server did, and the count, which else is the old one.</summary>
    public void GetReferredFriend(Action<bool, int> callback) => APIService.V2_GetRefList((ok, code, answer) =>
    {
        if (ok) m_CountReferredFriend = answer?.data?.number ?? 0;
        UpdateTaskMgr.getInstance().LearnFrom(code);
        callback(ok, m_CountReferredFriend);
    });

    /// <summary>Asks in the background. A friend who has joined meanwhile makes the home's door call at once.</summary>
    public void UpdateCount()
    {
        if (m_IsAsking) return;

        m_IsAsking = true;
        int known = m_CountReferredFriend;
        GetReferredFriend((_, count) =>
        {
            m_IsAsking = false;
            if (count != known) SceneHome.instance?.CheckGameFeaturesStatus();
        });
    }

    /// <summary>Answers whether the server did, and whether a prize of the ladder can be claimed.</summary>
    public void CheckReferredFriendStatus(Action<bool, bool>? canClaimCallback = null) =>
        GetReferredFriend((ok, _) => canClaimCallback?.Invoke(ok, ok && DBHelper.CanShowReferralRewardsNoti()));

    public string GetMyReferralCode() => DBHelper.GetPlayer()?.refer_code ?? "";

    /// <summary>What a player sends to a friend.</summary>
    public string GetInviteLink(string ref_code) => Texts.Of("InviteFriend/share_message", ref_code);

    /// <summary>A desktop has no sheet to share by, so the words are copied.</summary>
    public void InviteInstall(string ref_code)
    {
        MyUtils.CopyToClipboard(GetInviteLink(ref_code));
        Toast.Show(Texts.Of("InviteFriend/share_copied"));
    }

    protected override void OnInit() => UpdateCount();
}
