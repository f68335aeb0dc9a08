namespace Gildrun.Data.Store.State;

/// <summary>The best endless run of the season.</summary>
public sealed class EndlessHighScore
{
    public int match_id;
    public float time_play;
    public int floor;
}
