namespace Gildrun.DevTools;

/// <summary>Notices that a play goes on without getting anywhere.</summary>
/// <param name="progress">What changes as long as something happens.</param>
sealed class Standstill(Func<object> progress)
{
    const float LongestLull = 5 * 60;

    object? m_Seen;
    float m_ChangedAt;

    /// <summary>Whether nothing has happened for some minutes of the game; to be asked in every frame.</summary>
    public bool HasCome()
    {
        var seen = progress();
        if (!seen.Equals(m_Seen)) (m_Seen, m_ChangedAt) = (seen, Clock.RealTime);
        return Clock.RealTime - m_ChangedAt > LongestLull;
    }
}
