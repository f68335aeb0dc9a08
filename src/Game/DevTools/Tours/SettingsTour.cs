using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The settings, and the gift code behind them.</summary>
public sealed class SettingsTour : TourArea
{
    public override string Name => "settings";

    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupSettings>("btnSettings");
        await tour.Open<PopupGiftCode>("btnGiftCode");
        await tour.Back();
        await tour.Back();
    }
}
