namespace Gildrun.Config;

/// <summary>The names of the events inside a hero's clips.</summary>
public static class HeroAnimEvent
{
    public const string FootStep = "Foot_step";
    public const string Dame = "Dame";
    public const string Fire = "fire";
}
