namespace Gildrun.Battle.Characters.Gear;

/// <summary>How a stat compares with that of another item.</summary>
public enum SupportDataDisplayType { Normal, Better, Worse }
