namespace Gildrun.Data;

/// <summary>How a tutorial step is shown.</summary>
public sealed class DBTutorialActionData
{
    public float time_wait;

    /// <summary>The side that the arrow points from.</summary>
    public string position = "";

    public int show_text;

    /// <summary>Above 0: the message has a button to continue.</summary>
    public int btn_con;

    /// <summary>Above 0: the step cannot be skipped.</summary>
    public int force;

    public string shop_scroll_to = "";
    public int repeat_action;
    public string special_tag = "";
    public string daily_event_scroll_to = "";
}
