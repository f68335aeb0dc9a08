using Gildrun.Data;

namespace Gildrun.Meta.Offers;

/// <summary>Offers the full magnet blessing at the start of every battle.</summary>
public sealed class PopupBuyBlessingMagnet : PassPopup<PopupBuyBlessingMagnet>
{
    protected override string ItemName => "UnlimitedBlessingMagnet";
    protected override string EventName => "blessing_magnet_unlimited";
    protected override bool IsOwned => DBHelper.State.unlimited_blessing_magnet >= 1;

    /// <summary>Opens while the levels taken for rubies, or those for ads, stand on a step. True whether it opened or not.</summary>
    public static bool CheckShouldShow(Action<bool>? onBuySuccess)
    {
        if (DBHelper.GetGameData()?.data is not { count_blessing_magnet_ruby: var byRuby, count_blessing_magnet_ad: var byAd }) return false;

        bool isDue = byRuby > 0 && IsDue(byRuby, "step_show_unlimited_blessing_magnet_ruby", 3)
            || byAd > 0 && IsDue(byAd, "step_show_unlimited_blessing_magnet_ad", 6);
        if (isDue) getInstance().Show($"ruby_{byRuby}_ad_{byAd}", onBuySuccess);
        return true;
    }

    protected override void Grant(DBGameData gameData) => gameData.data.unlimited_blessing_magnet = 1;
}
