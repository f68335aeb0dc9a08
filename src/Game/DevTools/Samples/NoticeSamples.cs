using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class NoticeSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupStoryIntro>(popup => popup.ShowIntro(popup.RemovePopup)) with { Seconds = 3 },
        Of<PopupHomeNotice>(popup => popup.Show(DBHelper.GetList<DBHomeNotice>()[0])),
        Of<PopupTrialsDetail>(ShowTrial),
        Of<PopupLanguage>(),
        Of<PopupFeedback>(),
        Of<PopupRate>(() => PopupRate.ShowRate()),
        Of<PopupTerm>(popup => popup.Show(popup.RemovePopup)),
        Of<PopupError>(() => PopupError.Show(LanguageUtils.GetNoInternetMsg(), Texts.Of("Common/oops"), Texts.Of("Common/ok"))),
    ];

    static void ShowTrial(PopupTrialsDetail popup)
    {
        popup.challengeModeIndex = 3;
        popup.challengeModeChapter = 1;
        popup.challengeModeNumber = 3;
        popup.itemReward.SetData(Price.Ruby(30).ToReward());
        popup.Show();
    }
}
