using Gildrun.Core;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Startup;

/// <summary>Asks the player to turn the internet on, before a screen goes on to something that needs it.</summary>
public sealed class InternetHelper
{
    public const int NeverAsk = 0;

    /// <summary>Ask, but offer to play anyway.</summary>
    public const int MayPlayAnyway = 1;

    public const int Insist = 2;

    const float RetrySeconds = 1;

    Action? m_GoOn;
    int m_RequireType;
    bool m_Asking;

    /// <summary>Whether a feature may open: the network is there, or its remote switch says that it needs none.</summary>
    public static bool CanPlayWithNoInternet(string remoteKey) =>
        MyFirebase.GetRemoteConfigInt(remoteKey, 1) == 0 || MyUtils.CheckInternet();

    public void Init(int requireType, Action? goOn)
    {
        m_RequireType = requireType;
        m_GoOn = goOn;
    }

    public void CheckInternet()
    {
        PopupLoading.Hide();
        if (MyUtils.CheckInternet() || m_RequireType <= NeverAsk) PlayAnyway();
        else AskActiveInternet(m_RequireType);
    }

    public void AskActiveInternet(int type)
    {
        QLGameLog.LogEvent(QLGameLogCode.show_ask_internet);
        m_Asking = true;

        var text = Texts.Of("Common/ask_internet");
        var title = Texts.Of("Common/notice");
        var retry = Texts.Of("Common/retry").ToUpperInvariant();
        if (type != MayPlayAnyway) PopupMessage.Show(text, title, retry, RetryInternet, disableHide: true);
        else PopupMessage.Show2Btns(
            text, title, retry, RetryInternet, Texts.Of("Common/play_anyway"), PlayAnyway, ButtonPosition.Right, disableHide: true);
    }

    public void PlayAnyway()
    {
        if (m_Asking) PopupMessage.HidePopup();
        m_Asking = false;
        m_GoOn?.Invoke();
    }

    public void RetryInternet()
    {
        PopupLoading.Show();
        CallFuncDelay.CallFunc(RetrySeconds, true, CheckInternet);
    }
}
