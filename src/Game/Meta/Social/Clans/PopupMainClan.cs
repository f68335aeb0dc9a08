/*
 * Opens the clan's page and the pages of the expedition. Showing it loads the clan to learn the
 * player's role, and a deputy's visit may also create the season's record. Pages open through
 * OpenPage, which first waits for the server's clock. Failures end in Fail, which posts
 * OnClanError.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A small hub of the clan: its members and the pages of the expedition's phases.</summary>
public sealed class PopupMainClan : OneClanPopup<PopupMainClan>
{
    /// <summary>
    /// Handed to the expedition's preparation page. Until the first answer it holds the enum's
    /// default value.
    /// </summary>
    ClanRole m_ClanRole;

    public override void Show()
    {
        base.Show();
        GetClanInfo();
    }

    public void OnClickClanButton() => OpenPage(() => PopupPlayerClanInfo.getInstance().Show(m_ClanID));

    public void OnClickClanExpedition() => OpenPage(() => PopupClanExpeditionPrepare.getInstance().Show(m_ClanID, m_ClanRole));

    public void OnClickClanExpedition2() => OpenPage(() => PopupClanExpeditionNormalBattle.getInstance().Show(m_ClanID));

    public void OnClickClanExpedition3() => OpenPage(() => PopupClanExpeditionBossBattle.getInstance().Show(m_ClanID));

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(NotificationKey.OnLeaveClan, Hide);
        Heed(NotificationKey.OnClanUpdateMember, GetClanInfo);
    }

    void GetClanInfo() => DoGetInfo().Forget("Loading the clan");

    void OpenPage(Action open) => OpenOnTime(open).Forget("Opening a page of the clan");

    static async Task OpenOnTime(Action open)
    {
        // Without a known server time the tap does nothing further.
        if (await ServerClock.IsKnown()) open();
    }

    async Task DoGetInfo()
    {
        if (!await ServerClock.IsKnown()) return;

        // A failed call reports itself through Failed, so the null case below just returns.
        var call = new ServerCall(this) { Errors = ErrorTexts.Clan, Failed = Fail };
        if (await call.Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(m_ClanID, answered)) is not { data: { } clan }) return;
        if (ClanRoles.OwnRole(clan) is not { } role)
        {
            PopupMessage.Show(Texts.Of("Clan/player_not_in_clan"));
            // The call itself has succeeded here, so Failed has not run and the error must be
            // posted by hand.
            Fail();
            return;
        }

        m_ClanRole = role;
        // The leader is told apart by id as well as by role. What remains is a deputy: a plain
        // member fails the first test, the clan's admin the second.
        bool isAdmin = clan.clanAdmin?.player_uid == DBHelper.GetPlayerId();
        if (role != ClanRole.Member && !isAdmin) await BeginExpedition();
    }

    // A deputy who comes first makes the clan's record of the season.
    async Task BeginExpedition()
    {
        var call = new ServerCall(this) { Errors = ErrorTexts.Expedition, Failed = Fail };
        var answer = await call.Send<ClanChallengeModeResponse>(answered => APIHelper.GetCurrentClanChallengeMode(m_ClanID, answered));
        // A missing record, or one whose id is not above 0, means that none exists yet. A null
        // answer means that the call failed, and it must not lead to a new record.
        if (answer is { data: not { id: > 0 } }) await PopupClanExpeditionPrepare.CreateChallengeBattleMode(call);
    }

    void Fail() => Messages.Post(NotificationKey.OnClanError, this);
}
