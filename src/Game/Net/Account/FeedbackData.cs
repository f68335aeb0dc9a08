namespace Gildrun.Net;

/// <summary>What goes with a player's feedback, to tell who wrote it and on which build.</summary>
public sealed class FeedbackData
{
    public string segment = "";
    public int level;
    public string version_code = "";
    public string platform = "";
    public string app_version = "";
}
