using Gildrun.Core.Texts;
using Gildrun.Core.Utils;
using Gildrun.Services.Analytics;

namespace Gildrun.Core.Lifecycle;

/// <summary>Asks the player to turn the internet on, before a screen goes on to something that needs it.</summary>
public sealed class InternetHelper
{
    public const int NeverAsk = 0;

    /// <summary>Ask, but offer to play anyway. Any higher number insists.</summary>
    public const int MayPlayAnyway = 1;

    const float RetrySeconds = 1;

    Action? m_GoOn;
    int m_RequireType;
    bool m_Asking;

    /// <summary>Whether a feature may open: the network is there, or its remote switch says that it needs none.</summary>
    public static bool CanPlayWithNoInternet(string remoteKey) =>
        MyFirebase.GetRemoteConfigInt(remoteKey, 1) == 0 || MyUtils.CheckInternet();

    public void Init(int requireType, Action? goOn) => (m_RequireType, m_GoOn) = (requireType, goOn);

    public void CheckInternet()
    {
        Overlays.HideBusy();
        if (MyUtils.CheckInternet() || m_RequireType <= NeverAsk) PlayAnyway();
        else AskActiveInternet(m_RequireType);
    }

    public void AskActiveInternet(int type)
    {
        QLGameLog.LogEvent(QLGameLogCode.show_ask_internet);
        m_Asking = true;

        (string, Action) retry = (Text("retry").ToUpperInvariant(), RetryInternet);
        (string, Action) playAnyway = (Text("play_anyway"), PlayAnyway);
        Overlays.Ask(Text("notice").ToUpperInvariant(), Text("ask_internet"), type == MayPlayAnyway ? [retry, playAnyway] : [retry]);
    }

    public void PlayAnyway()
    {
        if (m_Asking) Overlays.CloseQuestion();
        m_Asking = false;
        m_GoOn?.Invoke();
    }

    public void RetryInternet()
    {
        Overlays.ShowBusy(Text("loading"));
        CallFuncDelay.CallFunc(RetrySeconds, true, CheckInternet);
    }

    static string Text(string key) => LanguageUtils.GetLocalizeShort(key, LanguageCategory.Common);
}
