using System.Numerics;
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>Has a control grow or slide in whenever it is shown. Only its picture moves, so layouts and clicks are not disturbed.</summary>
public sealed class AnimShowUI : Control, IPaintEffect
{
    // In parts of the control's own size.
    const float SlideWay = 1.2f;

    public AnimType m_AnimType;
    public float m_DelayAnim;
    public float m_TimeAnim = 0.35f;

    Tween? m_Motion;
    float m_Share = 1;

    public bool IsAnimRunning() => m_Motion?.IsPlaying == true;

    public void StartAnim()
    {
        m_Motion?.Kill();
        m_Share = GameSetting.getInstance().ANIM_UI ? 0 : 1;
        if (m_Share == 0) m_Motion = MoveTo(1).Delayed(m_DelayAnim);
    }

    public void AnimHide()
    {
        m_Motion?.Kill();
        m_Motion = MoveTo(0);
    }

    public void BeforePaint(Painter painter)
    {
        if (m_Share == 1) return;
        var way = m_AnimType switch
        {
            AnimType.MoveLeft => -Vector2.UnitX,
            AnimType.MoveRight => Vector2.UnitX,
            AnimType.MoveUp => Vector2.UnitY,
            AnimType.MoveDown => -Vector2.UnitY,
            _ => Vector2.Zero,
        };
        painter.View = m_AnimType == AnimType.Scale
            ? Matrix3x2.CreateScale(MathF.Max(0, m_Share), Rect.CanvasCenter) * painter.View
            : Matrix3x2.CreateTranslation(way * Rect.CanvasArea.Size * SlideWay * (m_Share - 1)) * painter.View;
    }

    protected override void OnEnable() => StartAnim();

    Tween MoveTo(float share) =>
        Tween.Value(m_Share, share, m_TimeAnim, value => m_Share = value, Object).Eased(Ease.OutBack).InRealTime();
}

/// <summary>How a part of a panel arrives; the names of the slides say which way it moves.</summary>
public enum AnimType { None = -1, Scale, MoveLeft, MoveRight, MoveUp, MoveDown }
