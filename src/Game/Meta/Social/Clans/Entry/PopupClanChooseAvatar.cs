/*
 * Shows the emblems in a list with a larger preview of the current choice. A click on a cell runs
 * Choose, which only moves the choice within this popup. OnClickChooseAvatar then posts the name
 * as "icon_name" with OnChooseClanAvatar, which PopupCreateClan observes.
 */
using Gildrun.Core;

namespace Gildrun.Meta.Social;

/// <summary>Picks the emblem of a new clan.</summary>
public sealed class PopupClanChooseAvatar : ClanPopup<PopupClanChooseAvatar>
{
    [Child] Image m_IconImage = null!;
    [Child] RecyclingList clanMemberInfoListAdapter = null!;

    IReadOnlyList<string> m_IconClans = [];
    string currentAva = "";

    public void Show(string? emblem)
    {
        currentAva = emblem ?? "";
        // Without a choice the default is previewed, but currentAva stays unset until a cell is
        // clicked or the popup is confirmed.
        m_IconImage.Picture = ClanEmblem.IconOf(currentAva == "" ? Constants.DEFAULT_CLAN_AVATAR_NAME : currentAva);
        Show();
        ShowEmblems();
    }

    public void OnClickChooseAvatar()
    {
        if (currentAva == "") currentAva = Constants.DEFAULT_CLAN_AVATAR_NAME;
        Messages.Post(NotificationKey.OnChooseClanAvatar, this, new Dictionary<string, object?> { ["icon_name"] = currentAva });
        Hide();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_IconClans = ClanEmblem.AllIcons();
    }

    void ShowEmblems() => clanMemberInfoListAdapter.SetItems(m_IconClans, (ItemClanAvatarWrapper cell, string name) =>
    {
        cell.SetIcon(name);
        cell.SetStatus(name == currentAva);
        cell.ActionClick = Choose;
    });

    void Choose(string name)
    {
        if (name == currentAva) return;

        currentAva = name;
        m_IconImage.Picture = ClanEmblem.IconOf(name);
        // The check marks come from comparing each name with currentAva while binding, so the
        // cells must be bound again once it has changed.
        clanMemberInfoListAdapter.Rebind();
    }
}
