/*
 * Shows one player who asks to join and forwards the two buttons to the actions given to SetData.
 * The row neither calls the server nor removes itself; PopupClanJoinRequest does the work and
 * loads the list again.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Somebody who asks to join.</summary>
public sealed class ClanJoinRequest : Component
{
    [Child] Label m_MemberName = null!;
    [Child] Label m_MemberLevel = null!;
    [Child] Avatar m_Avatar = null!;

    Action? m_OnClickAccept, m_OnClickReject;

    public void SetData(ClanMember player, Action accept, Action reject)
    {
        m_OnClickAccept = accept;
        m_OnClickReject = reject;
        m_MemberName.Text = Texts.PlayerName(player.username);
        m_MemberLevel.SetTerm("Common/level_number", player.level);
        m_Avatar.LoadAvatar(player.avatar);
    }

    public void OnClickAccept() => m_OnClickAccept?.Invoke();

    public void OnClickReject() => m_OnClickReject?.Invoke();
}
