namespace Gildrun.Data;

/// <summary>The player's tokens and totals in whack-a-mole.</summary>
public sealed class WhackAMoleData
{
    public bool first_time_show_offer;
    public int mini_event_whackamole_token;
    public int total_play_time;
    public int total_mole_kill;
}
