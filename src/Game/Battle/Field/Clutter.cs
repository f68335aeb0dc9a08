using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>Rations what a crowd sets off by the hundred, so that the field can still be read when it falls.</summary>
public sealed class Clutter(int atOnce, int perSecond)
{
    float m_Used, m_AskedAt;

    public static Clutter Numbers { get; } = new(atOnce: 6, perSecond: 14);
    public static Clutter Sparks { get; } = new(atOnce: 12, perSecond: 40);
    public static Clutter Puffs { get; } = new(atOnce: 8, perSecond: 16);

    /// <summary>Whether one more may be shown at a place. What nobody would see takes nothing from the ration.</summary>
    public bool Allows(Vector2 place)
    {
        const float Reach = 1;
        if (!InGameManager.CheckPointInsideCamera(place, -2 * Reach)) return false;

        m_Used = MathF.Max(0, m_Used - (Clock.Time - m_AskedAt) * perSecond);
        m_AskedAt = Clock.Time;
        if (m_Used + 1 > atOnce) return false;

        m_Used++;
        return true;
    }

    [OnReset]
    static void Reset()
    {
        foreach (var kind in (Clutter[])[Numbers, Sparks, Puffs])
        {
            kind.m_Used = 0;
            kind.m_AskedAt = 0;
        }
    }
}
