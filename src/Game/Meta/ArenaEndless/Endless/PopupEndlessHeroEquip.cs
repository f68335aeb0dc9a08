using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Darkens all but the first place of the party, for a player who wants to climb without a hero.</summary>
public sealed class PopupEndlessHeroEquip : SingletonPopup<PopupEndlessHeroEquip>
{
    [Child] Veil m_Veil = null!;
    [Child] Rect m_Button = null!;

    Rect? m_Target;
    Action? m_OnClick;

    public void Show(SceneObject target, Action onClickTut)
    {
        m_Target = target.Get<Rect>();
        m_OnClick = onClickTut;
        m_Veil.Holes = m_Target is null ? [] : [m_Target];
        Show();
    }

    public void ClickButtonAction()
    {
        RemovePopup();
        m_OnClick?.Invoke();
    }

    protected override void OnLateFrame()
    {
        if (m_Target is { IsLive: true }) MyUtils.FitTo(m_Button, m_Target);
        else RemovePopup();
    }
}
