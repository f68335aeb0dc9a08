using Gildrun.Data;

namespace Gildrun.Meta.Offers;

/// <summary>Offers double speed in every battle.</summary>
public sealed class PopupBuySpeedUp : PassPopup<PopupBuySpeedUp>
{
    protected override string ItemName => "UnlimitedSpeedUp";
    protected override string EventName => "speed_up_unlimited";
    protected override bool IsOwned => DBHelper.State.unlimited_speed_up >= 1;

    /// <summary>Opens while the count of speed-ups bought for rubies stands on a step, 0 included. True whether it opened or not.</summary>
    public static bool CheckShouldShow(Action<bool>? onBuySuccess)
    {
        if (DBHelper.GetGameData()?.data.count_buy_speed_up is not { } bought) return false;

        if (IsDue(bought, "step_show_unlimited_speed_up", 3)) getInstance().Show($"{bought}", onBuySuccess);
        return true;
    }

    protected override void Grant(DBGameData gameData) => gameData.data.unlimited_speed_up = 1;
}
