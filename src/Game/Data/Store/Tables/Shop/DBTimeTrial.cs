namespace Gildrun.Data;

/// <summary>A prize for clearing a chapter in time.</summary>
[RefreshedAs("time_trial")]
public sealed class DBTimeTrial : ConfigRow
{
    public string name_code = "";
    public int chapter_show;
    public string time_available = "";

    /// <summary>The gacha box of the prize.</summary>
    public string reward_namecode = "";

    public string quest_mission = "";
    public int chapter_clear;
    public int value;
    public Dictionary<string, string>? data;
}
