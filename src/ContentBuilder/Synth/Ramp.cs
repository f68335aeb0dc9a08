namespace Gildrun.ContentBuilder.Synth;

/// <summary>
/// A value on its way: "200>900>300" in even steps over the whole sound, "3000>700@.2" arrives after 0.2 s and stays.
/// "x4" means four times the pitch that is played.
/// </summary>
public sealed class Ramp
{
    readonly (float Value, float At)[] m_Points;
    readonly bool m_InSeconds, m_ByRatio;

    /// <summary>The values are multiples of the played pitch.</summary>
    public bool IsRelative { get; }

    public bool IsFlat => m_Points.Length == 1;

    public Ramp(string text)
    {
        var points = text.Split('>');
        IsRelative = points[0][0] == 'x';
        m_InSeconds = text.Contains('@');
        m_Points = new (float, float)[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            var part = points[i].TrimStart('x').Split('@');
            float seconds = part.Length > 1 ? Notation.Number(part[1]) : 0;
            float at = m_InSeconds ? seconds : i / Math.Max(1f, points.Length - 1);
            m_Points[i] = (IsRelative ? Notation.Number(part[0]) : Pitch.Parse(part[0]), at);
        }
        m_ByRatio = m_Points.All(point => point.Value > 0);
    }

    public float At(float seconds, float length)
    {
        if (IsFlat) return m_Points[0].Value;
        float at = m_InSeconds ? seconds : seconds / length;
        int i = 1;
        while (i < m_Points.Length && m_Points[i].At < at) i++;
        if (i == m_Points.Length) return m_Points[^1].Value;
        var a = m_Points[i - 1];
        var b = m_Points[i];
        float share = Math.Clamp((at - a.At) / Math.Max(1e-6f, b.At - a.At), 0, 1);
        return m_ByRatio ? a.Value * MathF.Pow(b.Value / a.Value, share) : a.Value + (b.Value - a.Value) * share;
    }
}
