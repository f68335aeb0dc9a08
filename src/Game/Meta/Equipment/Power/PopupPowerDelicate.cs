using System.Numerics;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>Tells of every change of the hero's power, in any scene. Changes that come close together are told as one.</summary>
public sealed class PopupPowerDelicate : SingletonPopup<PopupPowerDelicate>
{
    const float GatherSeconds = 0.25f;
    const float RiseSeconds = 0.3f;
    const float CountSeconds = 0.6f;
    const float RiseWay = 72;
    const float SmallestShare = 1e-5f;

    static readonly Color s_Gain = Color.Parse("#7dff5a");
    static readonly Color s_Loss = Color.Parse("#ff5a4e");

    /// <summary>The seconds for which it stays.</summary>
    public float duration = 1.5f;

    [Child] SceneObject powerPanel = null!;
    [Child] Label txtPowerNew = null!;
    [Child] Label txtPowerChange = null!;
    [Child] Image imgArrow = null!;

    DelayedCall m_Showing;
    DelayedCall m_Hiding;
    float m_OldPower;

    public void OnUpdatePower(float oldPower, float newPower)
    {
        if (!m_Showing.IsPending) m_OldPower = oldPower;
        m_Showing.Cancel();
        if (MathF.Abs(newPower - m_OldPower) > m_OldPower * SmallestShare) TellSoon(m_OldPower, newPower);
    }

    internal static Color ColorOf(float change) => change > 0 ? s_Gain : s_Loss;

    protected override void OnCreate() => Messages.Observe(this, GameEvent.EVENT_HERO_MAIN_STAT_CHANGED, OnHeroMainStatChanged);

    protected override void OnDestroy()
    {
        Messages.Remove(this);
        m_Showing.Cancel();
        m_Hiding.Cancel();
    }

    void OnHeroMainStatChanged(Message message)
    {
        if (message.Table is not { } table || table.GetValueOrDefault("noti") is false) return;
        if (table.GetValueOrDefault("old_power") is float before && table.GetValueOrDefault("power") is float now) OnUpdatePower(before, now);
    }

    void TellSoon(float before, float now) => m_Showing = Later.CallInRealTime(GatherSeconds, () => Tell(before, now));

    void Tell(float before, float now)
    {
        if (PopupManager.Showing.Any(static popup => popup is IMergePage)) TellSoon(before, now);
        else if (SceneEquipment.IsOpen) PopupPowerUp.getInstance()?.Show(now, now - before, showLogoAnim: now > before);
        else ShowPanel(before, now);
    }

    void ShowPanel(float before, float now)
    {
        bool isGain = now > before;
        Show();
        txtPowerChange.Text = MathF.Abs(now - before).ToStringScientific();
        txtPowerChange.Color = ColorOf(now - before);
        imgArrow.Flash = isGain ? 0 : 1;
        imgArrow.Object.Rotation = isGain ? 0 : 180;

        Tween.KillAll(powerPanel);
        powerPanel.LocalPosition = -Vector2.UnitY * RiseWay;
        powerPanel.MoveLocalTo(Vector2.Zero, RiseSeconds).Eased(Ease.OutQuad).InRealTime();
        ShowPower(before);
        Tween.Value(before, now, CountSeconds, ShowPower, powerPanel).InRealTime();

        m_Hiding.Cancel();
        m_Hiding = Later.CallInRealTime(duration, Hide);
    }

    void ShowPower(float power) => txtPowerNew.Text = power.ToStringScientific();
}
