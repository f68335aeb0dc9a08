/*
 * Shows one emblem with its check mark and passes the emblem's name, as last given to SetIcon, to
 * ActionClick, leaving it to the list to decide what is selected.
 */
namespace Gildrun.Meta.Social;

/// <summary>An emblem to choose.</summary>
public sealed class ItemClanAvatarWrapper : Component
{
    [Child] Image m_Image = null!;
    [Child] SceneObject img_Check = null!;

    string m_IconName = "";

    public Action<string>? ActionClick { get; set; }

    public void SetIcon(string name)
    {
        m_IconName = name;
        m_Image.Picture = ClanEmblem.IconOf(name);
    }

    public void SetStatus(bool isSelected) => img_Check.SetActive(isSelected);

    public void OnClick() => ActionClick?.Invoke(m_IconName);
}
