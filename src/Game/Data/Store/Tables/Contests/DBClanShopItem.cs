namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>Something sold for clan tokens.</summary>
[RefreshedAs("clan_shop_item")]
public sealed class DBClanShopItem : TokenShopRow;
