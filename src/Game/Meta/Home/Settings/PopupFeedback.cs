using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Sends the player's words to the makers. They stay in the form until the server has them.</summary>
public sealed class PopupFeedback : SingletonPopup<PopupFeedback>
{
    [Child] TextField txtContent = null!;

    Action? m_OnSubmit;

    /// <param name="onClose">Called when the form closes, sent or not.</param>
    public void Show(Action? onClose)
    {
        Show();
        m_OnSubmit = onClose;
    }

    public void OnClickSend()
    {
        if (string.IsNullOrWhiteSpace(txtContent.Text)) return;

        // The server has not met this player yet.
        if (!APIHelper.IsLoggedIn()) PopupMessage.ShowNoInternet();
        else Send(txtContent.Text).Forget("Sending feedback");
    }

    public void ClickHide()
    {
        RemovePopup();
        m_OnSubmit?.Invoke();
    }

    static FeedbackData Sender() => new()
    {
        level = DBHelper.CurrentGameData.level,
        segment = DBHelper.State.user_segment,
        platform = MyUtils.GetCurrentRuntimePlatform(),
        version_code = $"{Constants.CONFIG_VERSION}",
        app_version = TalvaneBuildInfo.Version,
    };

    async Task Send(string words)
    {
        if (await new ServerCall(this).Send<BaseResponse>(answered => APIHelper.SendFeedback(words, Sender(), answered)) is null) return;

        Toast.Show(Texts.Of("Settings/feedback_thanks"));
        ClickHide();
    }
}
