namespace Gildrun.Battle.Field.Pieces;

/// <summary>The kinds of help that a room can hold.</summary>
public enum ItemSupportType { Angel, ChestAd, BlackMarket, HiddenChest }
