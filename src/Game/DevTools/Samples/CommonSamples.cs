using System.Numerics;
using Gildrun.Core;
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
        Of<MyPopup>(popup => popup.ShowPopupMsg(Texts.Of("Common/notice"), Words)),
        Of<PopupClearData>(() => PopupClearData.ShowClearPopup(null)),
        Of<PopupUpdate>(() => PopupUpdate.Show2Btns(
            Texts.Of("Settings/update_msg"), Texts.Of("Common/later"), null, Texts.Of("Common/update"), null))
            with { ClosedByGame = true },
        Of<PopupSmallInfo>(popup => popup.Show(Words)),
        Of<PopupGuideText>(popup => popup.Show(Texts.Of("SeasonEvent/lottery_guide"))),
        Of<PopupTooltip>(popup => popup.ShowInfo(Words, Vector2.Zero)),
        Of<PopupTooltipItemReward>(popup => popup.ShowInfo(Gifts, Vector2.Zero)),
        Of<Toast>(() => Toast.Show(Words)),
        Of<LayoutShareImage>(() => LayoutShareImage.showLayoutShare(new Bitmap(1, 1, [90, 70, 168, 255]))),
        Of<ScreenLoading>(screen => screen.AnimShow()) with { ClosedByGame = true },
        Of<PopupTransition>(popup => popup.LoadScene(SceneConfig.SCENE_HOME, autoFadeOutWhenDone: false))
            with { Seconds = 0.1f, ClosedByGame = true },
        Of<PopupDemoStore>(() => PopupDemoStore.BuyAsync(Texts.Of("Shop/UnlimitedStamina"), "$4.99")),
        Of<PopupAd>(() => PopupAd.Play(hasPrize: true, null)),
        Of<PopupPrivacyOptions>(),
        Of<AdBanner>() with { ClosedByGame = true },
    ];

    static string Words => Texts.Of("Common/ask_internet");
}
