namespace Gildrun.Net.Rankings;

/// <summary>One player's points in a mini event.</summary>
public sealed class MiniEventRankInfo
{
    public string rank_number = "";
    public string username = "";
    public string playerUid = "";
    public string avatar = "";
    public string type = "";
    public int total;
}
