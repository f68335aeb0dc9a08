using Gildrun.Core;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The settings, and the gift code, the languages and the feedback behind them.</summary>
public sealed class SettingsTour : TourArea
{
    public override string Name => "settings";

    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupSettings>("btnSettings");
        await tour.Open<PopupGiftCode>("btnGiftCode");
        await tour.Back();

        await tour.Open<PopupLanguage>("m_BtnLocalize");
        await tour.Open<PopupSettings>($"btnLanguage_{LanguageUtils.CurrentLanguage}");

        await tour.Open<PopupFeedback>("btnFeedback");
        Controls.Type("More bells, please.");
        await Later.NextFrame();
        await tour.Open<PopupSettings>("btnSend");
        await tour.Back();
    }
}
