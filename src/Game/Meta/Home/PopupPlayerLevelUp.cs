using Gildrun.Data.Store.Items;

namespace Gildrun.Meta.Home;

/// <summary>Announces the account's new level and its rewards.</summary>
public static class PopupPlayerLevelUp
{
    public static Task<bool> OpenAsync(int level, OfferData? rewards) => Task.FromResult(true);
}
