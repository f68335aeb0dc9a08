namespace Gildrun.Data;

/// <summary>How far the player is with one time trial.</summary>
public sealed class TimeTrialData
{
    public string current_mission_time_trial = "";
    public int current_mission_ads_watched;
    public bool isDone;
    public bool isClaim;
}
