/*
 * Shows one clan member with three role switches and turns a tap into a confirmed role change.
 * SetData fills the row and stores the member's id, role and the callback that makes a change. A
 * switch turned on leads to a question, and a yes runs Change, which awaits the callback. None of
 * these steps alters m_ClanRole, so the switches return to the stored role after every outcome,
 * and a new role appears once SetData is called again.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A member with a switch for each role. Only a deputy can become leader, and the leader's own row stands fast.</summary>
public sealed class ClanMemberRole : Component
{
    [Child] Label m_MemberName = null!;
    [Child] Label m_MemberToken = null!;
    [Child] Toggle m_ToggleLeader = null!;
    [Child] Toggle m_ToggleSubLeader = null!;
    [Child] Toggle m_ToggleMember = null!;
    [Child] SceneObject m_LeaderCrown = null!;
    [Child] Avatar m_Avatar = null!;

    string playerUID = "";
    ClanRole m_ClanRole;
    Func<string, ClanRole, Task<bool>>? m_Change;

    /// <param name="change">Makes a confirmed change, and answers whether it was made.</param>
    public void SetData(ClanMember member, Func<string, ClanRole, Task<bool>> change)
    {
        m_Change = change;
        playerUID = member.player_uid;
        m_ClanRole = ClanRoles.RoleOf(member);
        m_MemberName.Text = Texts.PlayerName(member.username);
        m_MemberToken.Text = member.total_medal_sum is { Length: > 0 } medals ? medals : "0";
        m_LeaderCrown.SetActive(m_ClanRole == ClanRole.Leader);
        m_Avatar.LoadAvatar(member.avatar);
        ShowRole();
    }

    public void OnClickToggleLeader(bool isOn)
    {
        // Switching off is ignored, and so is switching on the role that the member already has.
        if (isOn && m_ClanRole != ClanRole.Leader) HandOver().Forget("Handing the clan over");
    }

    public void OnClickToggleSubLeader(bool isOn) => Ask(isOn, ClanRole.SubLeader, "Clan/confirm_set_subleader");

    public void OnClickToggleMember(bool isOn) => Ask(isOn, ClanRole.Member, "Clan/confirm_delete_subleader");

    void ShowRole()
    {
        // The switches follow m_ClanRole and not the last tap, which is how a declined or failed
        // change is undone on screen.
        m_ToggleLeader.SetSilently(m_ClanRole == ClanRole.Leader);
        m_ToggleSubLeader.SetSilently(m_ClanRole == ClanRole.SubLeader);
        m_ToggleMember.SetSilently(m_ClanRole == ClanRole.Member);
        // A plain member can be tapped to deputy or member but not to leader, a deputy to all
        // three, and a leader's row takes no taps.
        m_ToggleLeader.Interactable = m_ClanRole == ClanRole.SubLeader;
        m_ToggleSubLeader.Interactable = m_ClanRole != ClanRole.Leader;
        m_ToggleMember.Interactable = m_ClanRole != ClanRole.Leader;
    }

    void Ask(bool isOn, ClanRole role, string question)
    {
        if (!isOn || role == m_ClanRole) return;

        // The tapped switch has already moved when the question opens, so the answer no runs
        // ShowRole to put it back.
        PopupMessage.Show2Btns(
            Texts.Of(question, m_MemberName.Text), Texts.Of("Common/no").ToUpperInvariant(), ShowRole,
            Texts.Of("Common/yes").ToUpperInvariant(), () => Change(role).Forget("Changing a role"));
    }

    // Only the new leader can give it back.
    async Task HandOver()
    {
        if (await PopupGiveUp.AskAsync(Texts.Of("Clan/confirm_transfer_role", m_MemberName.Text), Texts.Of("Clan/hand_over")))
            await Change(ClanRole.Leader);
        else if (IsLive) ShowRole();
    }

    async Task Change(ClanRole role)
    {
        // The callback's answer is not needed here, because the old role is drawn either way. The
        // row may have gone during the wait, hence the IsLive test before it is touched.
        if (m_Change is not null) await m_Change(playerUID, role);
        if (IsLive) ShowRole();
    }
}
