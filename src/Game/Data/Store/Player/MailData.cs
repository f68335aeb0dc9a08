namespace Gildrun.Data;

/// <summary>The button of a letter, and whom the letter is for.</summary>
public sealed class MailData
{
    /// <summary>"url" opens the link in <see cref="action"/>; "go_to" goes to the feature that it names.</summary>
    public string action_type = "";

    public string action = "";
    public string action_name = "";
    public string action_color = "";
    public int config_min;
    public int config_first;
    public int config_max;
    public int level_min;
    public int level_max;
    public string platform = "";
}
