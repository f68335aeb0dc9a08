namespace Gildrun.Meta.Shop.Cells;

/// <summary>How a stat stands to that of the item which it is compared with.</summary>
public enum SupportDataDisplayType { Normal, Better, Worse }
