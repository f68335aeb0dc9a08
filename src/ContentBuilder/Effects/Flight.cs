/*
 * Rolls the dice once for a thing's whole flight in the constructor, after which place and turn
 * are plain functions of its age. The order and number of draws matter, since Burst passes the
 * same dice from thing to thing.
 */
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>The way of one thing that a shower throws, as the dice decide it.</summary>
sealed class Flight
{
    readonly float m_Degrees, m_Speed, m_Drag, m_From, m_Fall, m_Turn, m_Spin;
    readonly SKPoint m_Start;

    public Flight(Shower shower, int index, Random dice)
    {
        Life = shower.Life.Draw(dice);
        Born = shower.At.Draw(dice) + index * shower.Every.Draw(dice);
        float fan = shower.Fan.Draw(dice);
        // Even steps start at Dir and stop short of the full fan, so 4 things over 360 degrees get
        // 0, 90, 180 and 270 without doubling the first. Otherwise the fan is centred on Dir.
        m_Degrees = shower.Dir.Draw(dice) + (shower.Even ? fan * index / shower.Count : (dice.NextSingle() - 0.5f) * fan);
        m_Speed = shower.Speed.Draw(dice);
        m_Drag = shower.Drag.Draw(dice);
        m_From = shower.From.Draw(dice);
        m_Fall = shower.Fall.Draw(dice);
        m_Turn = shower.Turn.Draw(dice) + (shower.Face ? m_Degrees : 0);
        m_Spin = shower.Spin.Draw(dice);
        Scale = shower.Scale.Draw(dice);
        m_Start.X = (dice.NextSingle() * 2 - 1) * shower.Wide.X;
        // Three things stand at -0.5, 0 and 0.5 of the row; a single one would divide by zero.
        if (shower.Count > 1) m_Start.X += shower.Row.Draw(dice) * (index / (shower.Count - 1f) - 0.5f);
        m_Start.Y = (dice.NextSingle() * 2 - 1) * shower.Wide.Y;
    }

    public float Born { get; }
    public float Life { get; }
    public float Scale { get; }

    public float TurnAt(float age) => m_Turn + m_Spin * age;

    public SKPoint PlaceAt(float age)
    {
        // With drag the way levels off at speed / drag: speed 100 and drag 4 come to 25 at most.
        float gone = m_From + m_Speed * (m_Drag > 0 ? (1 - MathF.Exp(-m_Drag * age)) / m_Drag : age);
        var (sin, cos) = MathF.SinCos(m_Degrees * MathF.PI / 180);
        return new SKPoint(m_Start.X + gone * cos, m_Start.Y + gone * sin + m_Fall * age * age / 2);
    }
}
