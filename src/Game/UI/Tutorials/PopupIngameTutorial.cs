/*
 * Holds back a hero's skills, cooldown bar and magnet until the player moves, while a thumb
 * circles to show the gesture. Show suspends them and subscribes to the hero's start of movement;
 * that event calls OnDrag, which unsubscribes, gives back what Show took and then tells the
 * caller.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>Asks a new player for the first step. Skills and gems wait for it, and so does the battle.</summary>
public sealed class PopupIngameTutorial : SingletonPopup<PopupIngameTutorial>
{
    const float BubbleSeconds = 5, DragWay = 52, DragSeconds = 2.4f;

    [Child] SceneObject m_Thumb = null!;

    HeroController? m_Hero;
    Action? m_OnHide;
    bool m_HadCooldownBar;

    public void Show(HeroController hero, Action? onHide)
    {
        Show();
        m_Hero = hero;
        m_OnHide = onHide;
        // Read before the bar is hidden below, so that OnDrag does not bring up a bar that was not
        // there.
        m_HadCooldownBar = hero.m_CooldownBar.IsLive;
        hero.m_OnStartMove += OnDrag;
        hero.StartControl(resetState: true);
        hero.m_SkillsController.DeactiveSkill();
        hero.m_CooldownBar.Hide();
        hero.SuspendMagnet();
        QLGameLog.LogEvent("tut_move_show");
    }

    /// <summary>
    /// One circle of radius DragWay takes DragSeconds: 0.6 seconds make 0.6 / 2.4 * 360 = 90
    /// degrees.
    /// </summary>
    protected override void OnFrame() => m_Thumb.LocalPosition = Maths.Direction(Clock.RealTime / DragSeconds * 360) * DragWay;

    void OnDrag()
    {
        if (m_Hero is not { } hero) return;

        RemovePopup();
        hero.m_OnStartMove -= OnDrag;
        hero.m_SkillsController.ReActivateSkill();
        hero.m_CooldownBar.SetActive(m_HadCooldownBar);
        hero.CalcMagnetRange();
        hero.ShowTextBubbleTutorial(TutorialItem.EXP, BubbleSeconds);
        QLGameLog.LogEvent("tut_move_hide");
        if (InGameManager.IS_ON_GAME) m_OnHide?.Invoke();
    }
}
