using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.UI;

namespace Gildrun.Battle.Hud;

/// <summary>A help that stands on the HUD for some seconds of the battle.</summary>
public sealed class EmergencyBlessingButton : Component
{
    [Child] Label m_TxtTimer = null!;

    float m_CurrentTime;
    int m_SecondsShown;

    public bool IS_ACTIVE => Object.ActiveSelf;

    public BlessingType m_BlessingType { get; private set; }

    public void Activate(BlessingType blessing, float lifeTime)
    {
        m_BlessingType = blessing;
        m_CurrentTime = lifeTime;
        m_SecondsShown = -1;
        ShowTime();
        Object.Grow();
    }

    public void Deactivate() => Object.Hide();

    public void OnClickBlessingBtn() => EmergencyBlessingManager.OnClickBlessingItem(this);

    protected override void OnFrame()
    {
        if (InGameManager.IS_PAUSE) return;

        m_CurrentTime -= Clock.Delta;
        if (m_CurrentTime > 0) ShowTime();
        else Deactivate();
    }

    void ShowTime()
    {
        int seconds = (int)MathF.Round(m_CurrentTime);
        if (seconds == m_SecondsShown) return;

        m_SecondsShown = seconds;
        m_TxtTimer.Text = $"{seconds}s";
    }
}
