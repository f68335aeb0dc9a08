namespace Gildrun.Meta.Shop.Cells;

/// <summary>One stat of a piece of "gear" or of a "weapon".</summary>
public sealed record ItemSupportData(
    string key, float value, string type, int hero_class, SupportDataDisplayType displayType = SupportDataDisplayType.Normal);
