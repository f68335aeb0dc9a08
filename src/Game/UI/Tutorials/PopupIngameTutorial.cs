namespace Gildrun.UI.Tutorials;

/// <summary>Asks a new player for the first step. Skills and gems wait for it, and so does the battle.</summary>
public sealed class PopupIngameTutorial : SingletonPopup<PopupIngameTutorial>
{
    const float BubbleSeconds = 5, DragWay = 52, DragSeconds = 2.4f;

    [Child] SceneObject m_Thumb = null!;

    HeroController? m_Hero;
    Action? m_OnHide;

    public void Show(HeroController hero, Action? onHide)
    {
        Show();
        (m_Hero, m_OnHide) = (hero, onHide);
        hero.m_OnStartMove += OnDrag;
        hero.StartControl(resetState: true);
        hero.m_SkillsController.DeactiveSkill();
        hero.m_CooldownBar?.Hide();
        hero.SuspendMagnet();
        QLGameLog.LogEvent("tut_move_show");
    }

    protected override void OnFrame() => m_Thumb.LocalPosition = Maths.Direction(Clock.RealTime / DragSeconds * 360) * DragWay;

    void OnDrag()
    {
        if (m_Hero is not { } hero) return;

        RemovePopup();
        hero.m_OnStartMove -= OnDrag;
        hero.m_SkillsController.ReActivateSkill();
        hero.CalcMagnetRange();
        hero.ShowTextBubbleTutorial(TutorialItem.EXP, BubbleSeconds);
        QLGameLog.LogEvent("tut_move_hide");
        if (InGameManager.IS_ON_GAME) m_OnHide?.Invoke();
    }
}
