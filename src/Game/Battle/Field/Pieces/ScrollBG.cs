using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>A backdrop that rolls to the left for ever: three copies in a row, of which the first goes round to the end.</summary>
public sealed class ScrollBG : Component
{
    const int Copies = 3;

    public Template? Backdrop;

    /// <summary>The width of a copy, and the place, counted from its object, at which one goes round.</summary>
    public float m_Range = 100, m_LeftPos = -100;
    public float m_MoveSpeed = 15;

    protected override void OnCreate()
    {
        for (int i = 0; i < Copies; i++) Backdrop?.Instantiate(Position + new Vector2(i * m_Range, 0), Object);
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < Object.Children.Count; i++)
        {
            var place = Object.Children[i].LocalPosition;
            place.X -= m_MoveSpeed * Clock.Delta;
            if (place.X <= m_LeftPos) place.X += Copies * m_Range;
            Object.Children[i].LocalPosition = place;
        }
    }
}
