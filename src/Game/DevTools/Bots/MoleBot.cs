using System.Numerics;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.DevTools;

/// <summary>Thumps thieves with one device, as a calm person does: whoever has looked out for longest, and no bomb.</summary>
sealed class MoleBot(WhackAMolePlayPanel panel, InputDevice device, float blowsPerSecond = 2)
{
    const int Columns = 3;
    const float SecondsToSee = 0.3f;

    static readonly Key[] s_Keys = [Key.Q, Key.W, Key.E, Key.A, Key.S, Key.D, Key.Z, Key.X, Key.C];

    /// <summary>For how long somebody has looked out of each hole.</summary>
    readonly float[] m_Seen = new float[MoleHolePlayField.MOLE_HOLE_AMOUNT];
    float m_Rest;

    /// <summary>The holes that it has struck, in their order.</summary>
    public List<int> Blows { get; } = [];

    /// <summary>One frame of a match.</summary>
    public void Act()
    {
        var field = panel.moleHolePlayField;
        int longest = 0;
        for (int hole = 0; hole < m_Seen.Length; hole++)
        {
            bool isGood = field.Holes[hole].Target is { Type: not MoleHoleType.Boom };
            m_Seen[hole] = isGood ? m_Seen[hole] + Clock.Delta : 0;
            if (m_Seen[hole] > m_Seen[longest]) longest = hole;
        }
        m_Rest -= Clock.Delta;
        if (!field.IsOpen || m_Rest > 0 || m_Seen[longest] < SecondsToSee) return;

        m_Rest = 1 / blowsPerSecond;
        Blows.Add(longest);
        Strike(longest, field.Holes[longest]);
    }

    void Strike(int hole, MoleHole place)
    {
        if (device == InputDevice.Mouse) Controls.Click(place.Hitbox.Center);
        else if (device == InputDevice.Keys) Controls.Tap(s_Keys[hole]);
        else
        {
            var way = new Vector2(hole % Columns - 1, 1 - hole / Columns);
            Controls.PadStick = way == Vector2.Zero ? way : Vector2.Normalize(way);
            Controls.Tap(Key.PadA);
        }
    }
}
