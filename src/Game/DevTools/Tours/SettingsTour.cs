/*
 * Opens the settings and each window behind them, going back to the settings in between.
 * GiftCodeLeg runs that whole tour first and then redeems a code, which SettingsTour itself never
 * does.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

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
        // Presses the language already in use, so the choice is exercised and the later steps keep
        // their language.
        await tour.Open<PopupSettings>($"btnLanguage_{LanguageUtils.CurrentLanguage}");

        await tour.Open<PopupClearData>("btnClearData");
        await tour.Back();

        await tour.Open<PopupFeedback>("btnFeedback");
        Controls.Type("More bells, please.");
        await Later.NextFrame();
        // Sending must lead back to the settings by itself.
        await tour.Open<PopupSettings>("btnSend");
        await tour.Back();
    }
}

/// <summary>The settings' small windows, and a gift code that pays.</summary>
public sealed class GiftCodeLeg : DailyTourLeg
{
    const string Code = "GILDRUN";

    public override async Task Go(Tour tour)
    {
        await new SettingsTour().Go(tour);
        // The tour above ends by leaving the settings, so they are opened afresh.
        await tour.Open<PopupSettings>("btnSettings");
        await tour.Open<PopupGiftCode>("btnGiftCode");
        Controls.Type(Code);
        await Later.NextFrame();
        await Claim<PopupSettings>(tour, "btnRedeem");
        tour.Expect(DBHelper.GetPlayerGiftCode(Code).is_receive, "the code to be redeemed");
    }
}
