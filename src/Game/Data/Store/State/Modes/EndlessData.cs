namespace Gildrun.Data;

/// <summary>The player's entry in the endless season.</summary>
public sealed class EndlessData
{
    public bool isInit;
    public int season_id;
    public int season_player_id;
    public EndlessHighScore local_high_score = new();

    public void InitEndlessData() => isInit = true;

    public void ResetEndlessData()
    {
        season_id = season_player_id = 0;
        local_high_score = new();
    }
}

/// <summary>The best endless run of the season.</summary>
public sealed class EndlessHighScore
{
    public int match_id;
    public float time_play;
    public int floor;
}
