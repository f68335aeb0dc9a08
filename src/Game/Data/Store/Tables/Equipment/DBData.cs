namespace Gildrun.Data.Store.Tables.Equipment;

/// <summary>A record without members, for a column that holds "{}".</summary>
public sealed class DBData;
