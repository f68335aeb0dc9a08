namespace Gildrun.Data;

/// <summary>The battle pass of the season before the player's. A wrong clock may have ended it too soon, and then it comes back.</summary>
public sealed class EarlierPass
{
    public int season;
    public int token;
    public string? purchase, purchase2;
    public Dictionary<string, float> boost = [];

    /// <summary>What its tasks had come to and what was claimed, by the keys of the user properties.</summary>
    public Dictionary<string, string> marks = [];
}
