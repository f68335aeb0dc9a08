using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Asks the player to rate the game after a happy moment.</summary>
public sealed class PopupRate : SingletonPopup<PopupRate>
{
    [Child] Star star = null!;
    [Child] Button btnRate = null!;

    Action? m_OnCloseAction;

    /// <summary>Set by such a moment; the popup shows at its next chance.</summary>
    public static bool trigger { get; set; }

    /// <summary>Whether it follows what the player closes now. A newcomer looks at his first finds in peace.</summary>
    public static bool IsNext => trigger && CheckShouldShow();

    /// <summary>Whether a new world is a reason to ask.</summary>
    public static bool CheckShouldShow() => !GamePlayerPrefs.GetFlag(GamePlayerPrefs.PREF_CLICK_RATE)
        && (DBHelper.GetGameData() is null || UserData.GetBestWorld() >= DBHelper.GetConfigInt("world_show_rate", 2));

    public static void ShowRate(Action? onClose = null)
    {
        trigger = false;
        var popup = Open();
        popup.m_OnCloseAction = onClose;
        popup.star.ChangeStar(0);
        popup.OnStarsChanged(0);
    }

    public void OnStarsChanged(int count) => btnRate.Look = count > 0 ? "go" : "off";

    public void ClickRate()
    {
        int stars = star.GetNumActive();
        if (stars == 0)
        {
            Toast.Show(Texts.Of("Home/rate_choose"));
            return;
        }
        bool isDelighted = stars == star.max_star;

        // Placed by this popup, the thanks keep off the words of the next one.
        if (isDelighted) Toast.Show(Texts.Of("Home/rate_thanks"));
        HideRate();
        if (isDelighted) Links.Open("store");
        else if (Links.FeedbackMail is not { Length: > 0 } mail || !Platform.OpenUrl(mail)) PopupFeedback.Open();
    }

    /// <summary>The cross is an answer, too.</summary>
    public void HideRate()
    {
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.PREF_CLICK_RATE, true);
        RemovePopup();
        m_OnCloseAction?.Invoke();
    }

    [OnReset]
    static void Reset() => trigger = false;
}
