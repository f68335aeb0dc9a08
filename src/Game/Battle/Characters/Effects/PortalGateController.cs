using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>A gate that opens, stands for a while and closes.</summary>
public sealed class PortalGateController : Component
{
    const float OpensIn = 0.4f, ClosesIn = 0.3f, StandsLonger = 0.5f;

    public float m_ShowTime = 1;

    /// <summary>It belongs to someone and stays with them; any other returns to its pool when it has closed.</summary>
    public bool m_Personal;

    [Child] SceneObject m_PortalAnim = null!;

    public bool IsVisible() => m_PortalAnim.Active;

    public void StartGate(float? showTime = null)
    {
        m_ShowTime = showTime ?? m_ShowTime;
        Interrupt();
        m_PortalAnim.Replay();
        m_PortalAnim.LocalScale = Vector2.Zero;
        m_PortalAnim.ScaleTo(1, OpensIn).Eased(Ease.OutBack);
        After(nameof(EndGate), OpensIn + m_ShowTime + StandsLonger, EndGate);
    }

    public void EndGate()
    {
        Interrupt();
        m_PortalAnim.ScaleTo(0, ClosesIn).Eased(Ease.InBack).Then(Close);
    }

    void Interrupt()
    {
        CancelCalls();
        Tween.KillAll(m_PortalAnim);
    }

    void Close()
    {
        m_PortalAnim.Hide();
        if (!m_Personal) TrashMan.despawn(Object);
    }
}
