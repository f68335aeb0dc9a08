namespace Gildrun.Net.Arena;

/// <summary>One past fight in the arena.</summary>
public sealed class ArenaRecordData
{
    public string avatar = "";
    public string username = "";
    public int is_win;
    public float total_power;
    public int point;
    public DateTime createdAt;
}
