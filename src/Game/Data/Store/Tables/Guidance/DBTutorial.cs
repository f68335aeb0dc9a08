namespace Gildrun.Data;

/// <summary>A tutorial, and the trigger that starts it.</summary>
[RefreshedAs("tutorial")]
public sealed class DBTutorial : ConfigRow
{
    public int tutorialId;
    public string name_code = "";
    public string trigger = "";
    public TutorialData? data;
}
