using System.Numerics;

namespace Gildrun.UI;

/// <summary>Draws a popup coming and going. Only the picture moves, so places can be read as soon as the popup is shown.</summary>
public sealed class PopupMotion : Component, IPaintEffect, IPointerFilter
{
    // A window swells as far as the view has room, within these.
    const float LeastSwell = 1.04f, MostSwell = 1.2f;
    const float Slow = 0.2f, Fast = 0.1f, DarkenSeconds = 0.5f;

    readonly object m_Id = new();
    float m_Share = 1, m_Swell = LeastSwell;
    bool m_IsMeasured;

    public MotionKind Motion { get; set; }

    /// <summary>A leaving popup is only a picture: the pointer goes through it.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>How much of the backdrop is seen.</summary>
    internal float Darkness { get; private set; } = 1;

    /// <summary>The view as it was before the motion, which the backdrop keeps.</summary>
    internal Matrix3x2 StillView { get; private set; }

    internal void Arrive()
    {
        Tween.KillAll(m_Id);
        IsLeaving = m_IsMeasured = false;
        m_Share = Motion == MotionKind.None ? 1 : 0;
        Darkness = Motion == MotionKind.Pop ? 0 : 1;
        if (Motion == MotionKind.Fade) Begin().Append(Share(() => 1, Slow));
        if (Motion != MotionKind.Pop) return;
        Begin().Append(Share(() => m_Swell, Slow)).Append(Share(() => 1, Fast)).Insert(0, Darken(1, DarkenSeconds));
    }

    internal void Leave(Action gone)
    {
        Tween.KillAll(m_Id);
        IsLeaving = true;
        m_IsMeasured = false;
        if (Motion == MotionKind.None || !Object.Active) gone();
        else if (Motion == MotionKind.Fade) Begin().Append(Share(() => 0, Fast)).Then(gone);
        else Begin().Append(Share(() => m_Swell, Fast)).Append(Share(() => 0, Fast)).Insert(0, Darken(0, Slow)).Then(gone);
    }

    public void BeforePaint(Painter painter)
    {
        StillView = painter.View;
        if (Motion == MotionKind.Pop && !m_IsMeasured) Measure();
        if (Motion == MotionKind.Pop) painter.View = Matrix3x2.CreateScale(m_Share) * painter.View;
        else painter.Tint = painter.Tint.WithAlpha(painter.Tint.A * m_Share);
    }

    bool IPointerFilter.LetsIn(Vector2 point) => !IsLeaving;

    // Not before it is drawn: then its content has come, and every part lies in its place.
    void Measure()
    {
        m_IsMeasured = true;
        m_Swell = MostSwell;
        var view = Area.Around(Vector2.Zero, Canvas.ViewSize);
        foreach (var graphic in Object.GetAllInChildren<Graphic>())
        {
            // Backdrops and glows reach beyond the view as it is.
            var area = graphic.Rect.CanvasArea;
            if (!view.Contains(area.Min) || !view.Contains(area.Max)) continue;

            var room = view.Max / Vector2.Max(area.Max, -area.Min);
            m_Swell = MathF.Min(m_Swell, MathF.Min(room.X, room.Y));
        }
        m_Swell = MathF.Max(m_Swell, LeastSwell);
    }

    // Without a target, so that a popup which kills its own tweens does not strand itself half shown.
    Sequence Begin()
    {
        var sequence = Tween.Sequence();
        sequence.Named(m_Id).InRealTime();
        return sequence;
    }

    Tween Share(Func<float> to, float seconds) =>
        Tween.Of(null, () => m_Share, (from, share) => m_Share = float.Lerp(from, to(), share), seconds);

    Tween Darken(float to, float seconds) =>
        Tween.Of(null, () => Darkness, (from, share) => Darkness = float.Lerp(from, to, share), seconds);
}

/// <summary>How a popup comes and goes.</summary>
public enum MotionKind
{
    /// <summary>Grows from the middle with an overshoot: windows.</summary>
    Pop,

    /// <summary>Fades as a whole: pages, and whatever reaches the edges of the view.</summary>
    Fade,

    /// <summary>Is there, and gone, at once.</summary>
    None,
}
