/*
 * Lists popups of general use, such as messages, tooltips, the toast and the loading screen, as
 * samples with fixed texts and amounts. An opener is either a function that gets the popup or a
 * static call that brings it up by itself. Words and AView supply content and are properties, so
 * the text is looked up and the picture painted when a sample asks for them.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class CommonSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupMessage>(PopupMessage.ShowNoInternet),
        Of<PopupMessage>(PopupMessage.ShowQuitGame) with { Variant = "Question" },
        Of<PopupGiveUp>(() => PopupGiveUp.AskAsync(Texts.Of("Settings/logout_unsent"), Texts.Of("Settings/logout"))),
        Of<MyPopup>(popup => popup.ShowPopupMsg(Texts.Of("Common/notice"), Words)),
        Of<PopupClearData>(() => PopupClearData.ShowClearPopup(null)),
        Of<PopupClearData>(() => PopupClearData.ShowClearPopup(null, message: Texts.Of("Settings/clear_account_msg"))) with { Variant = "Account" },
        Of<PopupUpdate>(() => PopupUpdate.Show2Btns(
            Texts.Of("Settings/update_msg"), Texts.Of("Common/later"), null, Texts.Of("Common/update"), null))
            with { ClosedByGame = true },
        Of<PopupSmallInfo>(popup => popup.Show(Words)),
        Of<PopupGuideText>(popup => popup.Show(Texts.Of("SeasonEvent/lottery_guide"))),
        Of<PopupTooltip>(popup => popup.ShowInfo(Words, Vector2.Zero)),
        Of<PopupTooltip>(popup => popup.ShowInfo(RewardInfos.Of(new() { type = RewardType.training_special_material }), Vector2.Zero)) with
        {
            Variant = "Item",
        },
        Of<PopupTooltipItemReward>(popup => popup.ShowInfo(Gifts, Vector2.Zero)),
        Of<Toast>(() => Toast.Show(Words)),
        Of<LayoutShareImage>(() => LayoutShareImage.showLayoutShare(AView)),
        Of<ScreenLoading>(screen => screen.AnimShow()) with { ClosedByGame = true },
        Of<PopupTransition>(popup => popup.LoadScene(SceneConfig.SCENE_HOME, autoFadeOutWhenDone: false))
            with { Seconds = 0.1f, ClosedByGame = true },
        Of<PopupDemoStore>(() => PopupDemoStore.BuyAsync(Texts.Of("Shop/UnlimitedStamina"), PopupDemoStore.PriceText(4.99m))),
        Of<PopupAd>(() => PopupAd.Play(hasPrize: true, null)),
        Of<PopupPrivacyOptions>(),
        Of<AdBanner>() with { ClosedByGame = true },
    ];

    /// <summary>
    /// Paints a picture of 540 by 540 for the share layout, with the first world's island on a
    /// plain ground. When Paint gives null, a bitmap of a single pixel, with its four bytes, takes
    /// its place, so the layout still gets one.
    /// </summary>
    static Bitmap AView => Screen.Paint(540, 540, painter =>
    {
        // Without the island's image the painting ends here, before even the ground is filled.
        if (GameUtils.LoadImage($"Images/World/{DBHelper.GetListWorldStorys()[0].name_code}") is not { } island) return;
        var view = new Area(Vector2.Zero, new Vector2(540));
        painter.Fill(view, Matrix3x2.Identity, Color.FromHex(0x9ccbf7));
        // Comes after the fill, as it is painted over it. The negative growth makes the island's
        // area smaller than the view, which leaves a border of the ground's colour.
        painter.Stretch(island, view.Grown(-40), Matrix3x2.Identity, Color.White);
    }) ?? new Bitmap(1, 1, new byte[4]);

    static string Words => Texts.Of("Common/ask_internet");
}
