/*
 * Fills one card of the clan search and passes the clan's id to the callback given to SetData when
 * the card is clicked. SetData replaces the id and the callback together, so a card bound again
 * opens the clan it shows now.
 */
using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>A clan that was found.</summary>
public sealed class ClanJoinInfo : Component
{
    [Child] Label m_ClanName = null!;
    [Child] Label m_ClanLevelRequired = null!;
    [Child] Label m_ClanMemberNum = null!;
    [Child] Label m_ClanLevel = null!;
    [Child] SceneObject m_ByRequest = null!;
    [Child] ClanEmblem m_Emblem = null!;

    int m_ClanID;
    Action<int>? m_OnClickGoToClanInfo;

    public void SetData(ClanData clan, Action<int> open)
    {
        m_ClanID = clan.id;
        m_OnClickGoToClanInfo = open;
        m_ClanName.Text = Markup.Neutral(clan.clan_name);
        m_ClanLevel.SetNumber(clan.clan_level);
        m_ClanLevelRequired.Text = $"{Texts.Of("Clan/clan_level_require")}: {clan.request_level}";
        m_ClanMemberNum.Text = $"{Texts.Of("Clan/members")}: {clan.clan_current_member}/{clan.clan_max_member}";
        // Type 0 lets a player in at once, so the mark appears for any other value.
        m_ByRequest.SetActive(clan.request_type != 0);
        m_Emblem.Show(clan);
    }

    public void OnClickGoToBtn() => m_OnClickGoToClanInfo?.Invoke(m_ClanID);
}
