using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>A pooled marker that closes in on its target after a delay, and is gone half a second after it has let go.</summary>
public sealed class HawkeyeAimTarget : AimTargetController
{
    const float AppearsIn = 0.2f, EndsIn = 0.5f;
    const float WideOpen = 2;

    public void SetTarget(SceneObject? target, float delayShow)
    {
        if (target != null && target == m_Target) return;

        Interrupt();
        SetTarget(target);
        if (target != null) After(nameof(ShowMarker), delayShow, ShowMarker);
    }

    public void AutoHide(float timeDelay) => After(nameof(HideMarker), timeDelay, HideMarker);

    public override void ShowMarker()
    {
        base.ShowMarker();
        m_Look.LocalScale = new Vector2(WideOpen);
        m_Look.ScaleTo(1, AppearsIn).Eased(Ease.OutBack);
    }

    public override void HideMarker()
    {
        Interrupt();
        m_Target = null;
        m_Look.ScaleTo(0, EndsIn);
        After(nameof(OnHideFinish), EndsIn, OnHideFinish);
    }

    void Interrupt()
    {
        CancelCalls();
        Tween.KillAll(m_Look);
    }

    void OnHideFinish()
    {
        base.HideMarker();
        TrashMan.despawn(Object);
    }
}
