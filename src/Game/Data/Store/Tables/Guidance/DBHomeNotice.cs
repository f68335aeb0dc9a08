using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>A notice on the home screen.</summary>
public sealed class DBHomeNotice : ConfigRow
{
    public int notice_id;
    public string exclude_level = "";

    /// <summary>"url" opens the link in <see cref="action"/>; "go_to" goes to the place that it names.</summary>
    public string action_type = "";

    public string action = "";
    public Dictionary<string, string> title = [];
    public Dictionary<string, string> desc = [];
    public HomeNoticeData data = new();

    public override string getId() => $"{notice_id}";

    public string? getTitle() => title.GetValueOrDefault(Language);

    public string? getDesc() => desc.GetValueOrDefault(Language);

    static string Language => GamePlayerPrefs.GetLocalize() is { Length: > 0 } language ? language : "en";
}
