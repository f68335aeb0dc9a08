namespace Gildrun.Net;

/// <summary>A finished run of endless mode, as the server hears of it.</summary>
/// <param name="season_id">0 for a player who has never heard of a season.</param>
sealed record EndlessRun(int floor, int time_play, int season_id)
{
    /// <summary>Whether it counts more than a run that still waits; null for runs of two seasons, which both count.</summary>
    public bool? Replaces(EndlessRun? waiting)
    {
        if (waiting is null) return true;
        if (waiting.season_id != season_id) return null;
        return floor > waiting.floor || floor == waiting.floor && time_play < waiting.time_play;
    }
}
