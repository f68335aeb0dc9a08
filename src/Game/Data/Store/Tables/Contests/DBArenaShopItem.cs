namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>Something sold for arena tokens.</summary>
[RefreshedAs("arena_shop_item")]
public sealed class DBArenaShopItem : TokenShopRow;
