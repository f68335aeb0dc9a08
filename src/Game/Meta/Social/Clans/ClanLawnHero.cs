/*
 * Shows a clan member's name at once and his hero as soon as one is known. The player's own hero
 * comes from local data, anybody else's from a quiet server request.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A member who stands before the clan's hall with the hero that he plays.</summary>
public sealed class ClanLawnHero : Component
{
    [Child] Label m_Name = null!;
    [Child] PosedFigure m_Hero = null!;

    public void Show(ClanMember member)
    {
        m_Name.Text = Texts.PlayerName(member.username);
        // Hidden first, so that no earlier figure stays under the new name if loading fails or
        // finds no hero.
        m_Hero.SetActive(false);
        if (member.player_uid == DBHelper.GetPlayerId()) ShowOwnHero();
        else LoadHero(member.player_uid).Forget("Loading a member's hero");
    }

    // The server may not have heard of him yet.
    void ShowOwnHero()
    {
        if (DBHelper.GetCurrentHero() is not { } hero) return;

        m_Hero.SetActive(true);
        m_Hero.Present(hero);
    }

    async Task LoadHero(string uid)
    {
        var call = new ServerCall(this) { IsQuiet = true };
        var answer = await call.Send<GetDetailMemberInfoResponse>(answered => APIHelper.GetClanDetailMemberInfo(uid, answered));
        if (answer?.data is not { } profile || PlayerShowcase.HeroOf(profile) is not { } hero) return;
        // A hero whose name code has no config on this device is not presented, and the figure
        // stays hidden.
        if (DBHelper.GetHeroConfigByNameCode(hero.hero_name_code) is null) return;

        m_Hero.SetActive(true);
        m_Hero.Present(hero.hero_name_code, PlayerShowcase.WeaponOf(profile));
    }
}
