/*
 * Loads the clan's present name into a field and changes it for rubies. OnClickUpdateName closes
 * the popup if NewName finds nothing to change; otherwise ClanNaming runs with the Cost and
 * Rename. Rename pays only after the server has answered with the clan, then tells the other
 * screens through OnClanUpdateMember.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Gives the clan another name. Its price is paid once the server has agreed.</summary>
public sealed class PopupClanRename : OneClanPopup<PopupClanRename>
{
    const int UsualPrice = 2000;
    const float ToastSeconds = 3;

    [Child] Label m_CharacterLeft = null!;
    [Child] TextField m_InputName = null!;
    [Child] PriceButton m_BtnRename = null!;

    int m_RenameClanPrice;
    /// <summary>
    /// The clan's name as last loaded or changed, against which the field is read.
    /// </summary>
    string m_Name = "";

    public override void Show()
    {
        base.Show();
        m_BtnRename.Show(Cost);
        OnDescEdit(m_InputName.Text);
        DoGetClanInfo().Forget("Loading the clan's name");
    }

    public void OnDescEdit(string text) =>
        m_CharacterLeft.SetTerm("Clan/characters_left", m_InputName.Limit - text.Length);

    public void OnClickUpdateName()
    {
        if (NewName.Read(m_InputName, m_Name) is null) Hide();
        else DoUpdateClanName().Forget("Renaming the clan");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_RenameClanPrice = DBHelper.GetConfigInt("rename_clan_price", UsualPrice);
    }

    async Task DoGetClanInfo()
    {
        // If the clan can't be read, the field and m_Name keep what they held.
        if (await ReadClan() is not { clan: { } clan }) return;

        m_Name = clan.clan_name;
        m_InputName.Text = clan.clan_name;
        OnDescEdit(clan.clan_name);
    }

    Deal Cost() => Price.Ruby(m_RenameClanPrice);

    async Task DoUpdateClanName()
    {
        if (!await IsOnline()) return;

        // The toast only informs; the method goes on to ClanNaming even with too few rubies.
        if (DBHelper.CurrentGameData.ruby < m_RenameClanPrice) Toast.Show(Texts.Of("Clan/rename_clan_not_enough_ruby"), ToastSeconds);
        if (!await ClanNaming.Of("Clan/rename_clan_title", m_InputName.Text, Cost, Rename).Run(this)) await WriteOn(m_InputName);
    }

    async Task<BaseResponse?> Rename()
    {
        var request = new { clan_name = m_InputName.Text };
        // Leaving here with null skips the payment, the new m_Name and the messages.
        if (await Changing.Write<BaseClanResponse>(request, APIHelper.UpdateClan) is not { data.clan: not null }) return null;

        var paid = OfflineLogic.PayForClan("rename_clan", m_RenameClanPrice);
        // Taken from the request, since the field may have been edited during the call.
        m_Name = request.clan_name.Trim();
        PopupMessage.Show(Texts.Of("Clan/update_clan_success"));
        Messages.Post(NotificationKey.OnClanUpdateMember, this);
        return paid;
    }
}
