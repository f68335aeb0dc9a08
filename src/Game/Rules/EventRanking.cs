using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>Adds what the player earns to a total that the server ranks.</summary>
/// <remarks>The server takes a new total, not an increase, so one report runs at a time and later points wait for the next.</remarks>
abstract class EventRanking
{
    int m_Waiting;
    bool m_Reporting;

    public void Add(int points)
    {
        m_Waiting = Amounts.Add(m_Waiting, points);
        if (!m_Reporting) ReportWaiting();
    }

    /// <summary>Points that come while it does not run are dropped.</summary>
    protected abstract bool IsRunning { get; }

    /// <summary>Answers the player's total with these points; null when it could not be had.</summary>
    protected abstract void FindTotal(int points, Action<long?> found);

    protected abstract void Send(int total, Action<bool> sent);

    void ReportWaiting()
    {
        int points = m_Waiting;
        m_Waiting = 0;
        m_Reporting = false;
        if (points == 0 || !IsRunning) return;

        m_Reporting = true;
        FindTotal(points, total =>
        {
            if (total is { } known) Send(Amounts.Clamp(known), _ => ReportWaiting());
            else ReportWaiting();
        });
    }
}
