/*
 * Loads a clan's description, kind of entry and entry level into a form, saves them, or dissolves
 * the clan. Saving sends all three values together, changed or not, and posts OnClanUpdateMember
 * after success. Dissolving is left to ClanLeaving, which puts the question to the player itself.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Lets the leader change what his clan says and whom it takes, or dissolve it.</summary>
public sealed class PopupClanSettings : OneClanPopup<PopupClanSettings>
{
    [Child] Toggle m_RequestType = null!;
    [Child] Label m_CharacterLeft = null!;
    [Child] TextField m_RequestLevel = null!;
    [Child] TextField m_Desc = null!;

    public override void Show()
    {
        base.Show();
        OnDescEdit(m_Desc.Text);
        DoGetClanInfo().Forget("Loading the clan's settings");
    }

    public void OnDescEdit(string text) => m_CharacterLeft.SetTerm("Clan/characters_left", m_Desc.Limit - text.Length);

    public void OnClickUpdateOK() => DoUpdateClanInfo().Forget("Saving the clan's settings");

    public void OnClickRetireBtn() => DoRetireClan().Forget("Dissolving the clan");

    async Task DoGetClanInfo()
    {
        if (await ReadClan() is not { clan: { } clan }) return;

        // Any type but 0 turns the toggle on, and saving sends 1 for on.
        m_RequestType.SetSilently(clan.request_type != 0);
        m_RequestLevel.Text = $"{clan.request_level}";
        m_Desc.Text = clan.clan_desc;
        OnDescEdit(clan.clan_desc);
    }

    async Task DoUpdateClanInfo()
    {
        if (!await IsOnline()) return;

        // Written once before the call, so the same text is sent however often the lambda runs,
        // even if the fields change meanwhile.
        string request = Json.Write(new
        {
            clan_desc = m_Desc.Text,
            request_type = m_RequestType.IsOn ? 1 : 0,
            request_level = ClanRoles.ReadLevel(m_RequestLevel.Text),
        });
        if (await Changing.Send<BaseClanResponse>(answered => APIHelper.UpdateClan(request, answered)) is not { data.clan: not null }) return;

        PopupMessage.Show(Texts.Of("Clan/update_clan_success"));
        Messages.Post(NotificationKey.OnClanUpdateMember, this);
        if (IsShowing()) Hide();
    }

    async Task DoRetireClan()
    {
        // The order counts: Dissolve runs only when online, and IsShowing is read last because the
        // popup may close while the player is asked or the server answers.
        if (await IsOnline() && await ClanLeaving.Dissolve(this, m_ClanID) && IsShowing()) Hide();
    }
}
