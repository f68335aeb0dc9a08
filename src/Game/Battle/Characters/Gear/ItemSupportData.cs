namespace Gildrun.Battle.Characters.Gear;

/// <summary>One row of an item's stats, as a screen lists it.</summary>
public sealed record ItemSupportData(string key, float value, string type, int hero_class, SupportDataDisplayType displayType = default);
