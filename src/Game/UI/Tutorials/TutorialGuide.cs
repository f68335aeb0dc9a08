using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>The witch with her words and the tapping hand, which keep clear of the control that they are about.</summary>
public sealed class TutorialGuide : Component
{
    const float TapEvery = 1.2f, TapWay = 26, HandReach = 130, Clearance = 24, RoomForSkip = 120, RoomForName = 50;

    // The fingertip rests this far from the control's middle, in shares of its size.
    static readonly Vector2 s_TipShare = new(0.3f, 0.15f);

    [Child] Rect textHolder = null!;
    [Child] SceneObject[] m_Speech = [];
    [Child] Label txtTutorialText = null!;
    [Child] SceneObject btnContinue = null!;
    [Child] SceneObject m_LbTapToContinue = null!;
    [Child] SceneObject m_Hand = null!;
    [Child] Rect m_Frame = null!;

    Rect? m_Target;
    string m_Side = "";
    float m_ShownAt;

    public void Show(DBTutorialAction action, Rect? target)
    {
        var data = action.data ?? new DBTutorialActionData();
        m_Target = target;
        m_Side = data.position;
        m_ShownAt = Clock.RealTime;
        txtTutorialText.Text = action.GetMessage();
        foreach (var part in m_Speech) part.SetActive(data.show_text > 0);
        btnContinue.SetActive(data.btn_con > 0);
        m_LbTapToContinue.SetActive(target is null && data.btn_con < 1);
        m_Frame.SetActive(target is not null);
        m_Hand.SetActive(target is not null && m_Side is "top" or "bottom" or "left" or "right");
        Object.Show();
        textHolder.Offset = new Vector2(0, target is null ? 0 : RoomForWords(target.CanvasArea));
    }

    /// <summary>The answer to a tap beside the hole.</summary>
    public void Insist()
    {
        m_ShownAt = Clock.RealTime;
        Tween.CompleteAll(textHolder.Object);
        textHolder.Object.PunchScale(0.04f, 0.25f).InRealTime();
    }

    protected override void OnLateFrame()
    {
        if (m_Target == null) return;

        MyUtils.FitTo(m_Frame, m_Target);
        var area = m_Target.CanvasArea;
        var way = WayToHand(area);
        float lifted = MathF.Abs(MathF.Cos((Clock.RealTime - m_ShownAt) / TapEvery * MathF.PI));
        m_Hand.Position = area.Center + way * (area.Size * s_TipShare + new Vector2(TapWay * lifted));
        m_Hand.LocalScale = new Vector2(way.X, -way.Y);
    }

    /// <summary>The hand comes from the side that the step names, unless it would leave the column there.</summary>
    Vector2 WayToHand(Area target)
    {
        var way = new Vector2(m_Side == "left" ? -1 : 1, m_Side == "top" ? 1 : -1);
        var end = Vector2.Abs(target.Center + way * (target.Size * s_TipShare + new Vector2(HandReach)));
        var half = Canvas.ColumnSize / 2;
        return new Vector2(end.X > half.X ? -way.X : way.X, end.Y > half.Y ? -way.Y : way.Y);
    }

    /// <summary>The height for the speaker: the middle of the screen, or as near to it as the target and the hand allow.</summary>
    float RoomForWords(Area target)
    {
        bool isAbove = target.Center.Y > 0, handIsBetween = WayToHand(target).Y > 0 != isAbove;
        float gap = textHolder.Height / 2 + (handIsBetween ? HandReach : Clearance) + (isAbove ? RoomForName : 0);
        float room = (Canvas.ColumnSize.Y - textHolder.Height) / 2;
        return isAbove
            ? Math.Clamp(target.Min.Y - gap, Clearance - room, 0)
            : Math.Clamp(target.Max.Y + gap, 0, room - RoomForSkip);
    }
}
