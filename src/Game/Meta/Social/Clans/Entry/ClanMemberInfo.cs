/*
 * Fills one row of a member list with name, level, experience, medals, avatar and role. The click
 * is left to the list that binds the row: it passes an action to SetData, or none for a row that
 * does nothing when clicked.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A member in the list of his clan.</summary>
public sealed class ClanMemberInfo : Component
{
    [Child] Label m_MemberName = null!;
    [Child] Label m_MemberLevel = null!;
    [Child] Label m_MemberEXP = null!;
    [Child] Label m_TokenText = null!;
    [Child] SceneObject m_ClanLeaderCrown = null!;
    [Child] SceneObject m_LeaderRole = null!;
    [Child] SceneObject m_SubLeaderRole = null!;
    [Child] SceneObject m_MemberRole = null!;
    [Child] Avatar m_Avatar = null!;

    Action? m_OnClickMemberBtn;

    /// <param name="onClick">What a click on the row does, if it does anything.</param>
    public void SetData(ClanMember member, Action? onClick = null)
    {
        m_OnClickMemberBtn = onClick;
        m_MemberName.Text = Texts.PlayerName(member.username);
        m_MemberLevel.SetTerm("Common/level_number", member.level);
        m_MemberEXP.SetNumber(member.clan_member_exp);
        // The sum is text and is shown as it comes; a null or empty one reads as 0.
        m_TokenText.Text = member.total_medal_sum is { Length: > 0 } medals ? medals : "0";
        m_Avatar.LoadAvatar(member.avatar);

        // The role is worked out once, and each mark is set on or off from it, so a row bound
        // again keeps no mark of the member before. A leader gets two, crown and role.
        var role = ClanRoles.RoleOf(member);
        m_ClanLeaderCrown.SetActive(role == ClanRole.Leader);
        m_LeaderRole.SetActive(role == ClanRole.Leader);
        m_SubLeaderRole.SetActive(role == ClanRole.SubLeader);
        m_MemberRole.SetActive(role == ClanRole.Member);
    }

    public void OnClickMemberInfoBtn() => m_OnClickMemberBtn?.Invoke();
}
