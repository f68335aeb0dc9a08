/*
 * Switches the header between the player's info and a title with a back or home button. Titles
 * given as a model are stacked, and OnClickBack returns to the one below; the other ShowTitle
 * overloads change the display without touching the stack. SetTitled records the current mode in
 * m_IsTitled, from which HideAPopup restores the view after full popups have closed. Leaving a
 * scene clears the stack and the back action.
 */
using Gildrun.Core;

namespace Gildrun.UI;

// Beside the balances stands either the player, or a title with the way back.
public sealed partial class UIHeader
{
    readonly Stack<HeaderTitleModel> m_ListTitle = [];

    [Child] SceneObject m_HeaderBG = null!;
    [Child] SceneObject m_panelBackButton = null!;
    [Child] Label m_LbTitle = null!;
    [Child] SceneObject m_BtnBack = null!;
    [Child] SceneObject m_BtnHome = null!;

    Action? m_OnClickBack;
    bool m_IsTitled;

    public void ShowUserInfo()
    {
        SetTitled(false);
        m_HeaderBG.Show();
    }

    public void ShowBtnAvatar(Action? onClickAvatar)
    {
        SetTitled(false);
        m_OnClickAvatar = onClickAvatar;
    }

    /// <summary>
    /// Leaves m_IsTitled as it was, since HideAPopup needs it to bring back the right side.
    /// </summary>
    public void ShowOnlyMoney()
    {
        m_panelBackButton.Hide();
        m_UIUserInfo.Object.Hide();
        m_HeaderBG.Hide();
    }

    public void ShowAPopup() => ShowOnlyMoney();

    public void HideAPopup()
    {
        // With several full popups open, only the closing of the last one brings the title or
        // player info back.
        if (PopupManager.CountPopupFullShowing() > 0) return;

        SetTitled(m_IsTitled);
        m_HeaderBG.Show();
    }

    /// <summary>Lays a title over the present one, which returns when the player goes back.</summary>
    public void ShowTitle(HeaderTitleModel objTitle)
    {
        m_ListTitle.Push(objTitle);
        ShowTitle(objTitle.m_Title, objTitle.m_ActionClick);
    }

    public void ShowTitle(string title_code, Action? onClickBack)
    {
        UpdateTitle(Texts.Of(title_code));
        ShowBtnBack(onClickBack);
    }

    /// <summary>Shows these very words.</summary>
    public void ShowTitle(string title)
    {
        UpdateTitle(title);
        SetTitled(true);
    }

    public void UpdateTitle(string title) => m_LbTitle.Text = title;

    public void ShowBtnBack(Action? onClickBack) => ShowWayBack(m_BtnBack, onClickBack);

    public void ShowBtnHome(Action? onClickBack)
    {
        ShowWayBack(m_BtnHome, onClickBack);
        m_HeaderBG.Show();
    }

    public void ShowHomeNotice(bool isShow) => MyUtils.ShowNoticeOnObject(m_BtnHome, isShow);

    /// <summary>
    /// The button stays visible, and a click still takes a title off the stack.
    /// </summary>
    public void ClearButtonBack() => m_OnClickBack = null;

    public void OnClickBack()
    {
        // The action runs before the pop, so it still finds its own title on the stack. With A
        // under B, going back runs B's action, drops B and shows A again without pushing it twice.
        // When nothing lies below, the last title stays until a caller changes it.
        m_OnClickBack?.Invoke();
        m_ListTitle.TryPop(out _);
        if (m_ListTitle.TryPeek(out var below)) ShowTitle(below.m_Title, below.m_ActionClick);
    }

    // While coins fly, the header lies over a full page, and would hide its title.
    void MakeWay(Popup popup)
    {
        if (popup.IsFull) ShowAPopup();
    }

    void Return(Popup popup)
    {
        if (popup.IsFull) HideAPopup();
    }

    /// <summary>
    /// Back and home share one action and are never visible together, so showing either replaces
    /// the action of the other.
    /// </summary>
    void ShowWayBack(SceneObject button, Action? onClick)
    {
        m_BtnBack.SetActive(button == m_BtnBack);
        m_BtnHome.SetActive(button == m_BtnHome);
        m_OnClickBack = onClick;
        SetTitled(true);
    }

    void SetTitled(bool isTitled)
    {
        m_IsTitled = isTitled;
        m_panelBackButton.SetActive(isTitled);
        m_UIUserInfo.Object.SetActive(!isTitled);
    }
}
