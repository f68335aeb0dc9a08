namespace Gildrun.Battle.Characters;

/// <summary>What a box on the battlefield can hold for the hero.</summary>
public enum ItemType { ItemHP, ItemSpeed }
