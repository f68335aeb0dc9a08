namespace Gildrun.Data;

/// <summary>The player's points and tokens in the ball game.</summary>
public sealed class BounceWickData
{
    public int total_point;
    public int mini_event_bouncewick_token;
}
