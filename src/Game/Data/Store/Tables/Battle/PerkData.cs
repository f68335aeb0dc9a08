namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>Where a skill is offered, and further numbers of its own.</summary>
public sealed class PerkData
{
    public int equipment;
    public int hero;
    public int arena_ban;
    public float detect_range;
    public int priority;
    public Dictionary<string, float> additionalData = [];
}
