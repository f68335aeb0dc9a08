using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>A step of a tutorial; steps run in the order of their ids.</summary>
[RefreshedAs("tutorial_action")]
public sealed class DBTutorialAction : ConfigRow
{
    public int tutorialId;
    public string scene = "";

    /// <summary>"speak", "click" or "wait".</summary>
    public string action = "";

    public string target_name = "";
    public Dictionary<string, string> languages = [];
    [StoredAs("db_tadata")] public DBTutorialActionData? data;

    /// <summary>The step's message in the player's language, else in English.</summary>
    public string GetMessage() =>
        languages.GetValueOrDefault(GamePlayerPrefs.GetLocalize()) is { Length: > 0 } text ? text : languages.GetValueOrDefault("en", "");
}
