namespace Gildrun.Data;

/// <summary>
/// A mini event's run before the latest, with what its player had in it. A wrong clock may have ended it too soon, and then it comes back.
/// </summary>
public sealed class EarlierRun
{
    public DateTime start;
    public TimeSpan length;
    public MiniEventData record = new();

    // Its game's own state is one of these.
    public MonopolyData? monopoly;
    public WhackAMoleData? whackamole;
    public BounceWickData? bouncewick;
    public GraveyardRun? graveyard;
}

/// <summary>What a run of the digging board leaves behind when another begins.</summary>
public sealed class GraveyardRun
{
    public CastleGraveyardData? data;
    public int level, pickaxe, sword, tnt, reward_index, tools_point;
    public Dictionary<string, int> ads_watch = [], purchase_count = [];
}
