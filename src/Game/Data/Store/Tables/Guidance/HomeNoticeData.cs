namespace Gildrun.Data;

/// <summary>Who sees a notice, and how it looks.</summary>
public sealed class HomeNoticeData
{
    public int level_min;
    public int level_max;
    public string segment = "";
    public int show_time;
    public string img = "";
    public string action_name = "";
    public string note = "";

    /// <summary>The notice is gone once its button was pressed.</summary>
    public bool check;

    public string platform = "";
    public int custom_bg;
}
