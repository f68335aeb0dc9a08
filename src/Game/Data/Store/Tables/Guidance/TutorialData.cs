namespace Gildrun.Data;

/// <summary>How the announcement of a feature treats its tutorial.</summary>
public sealed class TutorialData
{
    public int action_only;
    public int ignore_check_home;
}
