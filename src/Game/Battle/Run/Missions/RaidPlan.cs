using Gildrun.Config;

namespace Gildrun.Battle.Run;

/// <summary>What a raid was to be before it began.</summary>
/// <param name="Bosses">Their codes in the order of the fights, joined by commas.</param>
public sealed record RaidPlan(string Bosses, MapPartType Map);
