using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Startup;

/// <summary>The questions that the start-up waits for.</summary>
static class Questions
{
    const float RetrySeconds = 1;

    /// <summary>Ends when the player has read it.</summary>
    public static Task Tell(string titleTerm, string message)
    {
        var read = new Answer<bool>();
        PopupMessage.Show(message, Texts.Of(titleTerm), onClickMiddle: () => read.Give(true));
        return read.Task;
    }

    /// <summary>Offers only another try, and ends a moment after the player has asked for it.</summary>
    public static async Task Insist(string titleTerm, string message)
    {
        var pressed = new Answer<bool>();
        PopupMessage.Show(message, Texts.Of(titleTerm), Retry, () => pressed.Give(true), disableHide: true);
        await pressed;

        PopupMessage.HidePopup();
        PopupLoading.ShowWithDelay(RetrySeconds);
        await Later.RealSeconds(RetrySeconds);
    }

    /// <summary>Whether the player wants another try rather than to play anyway.</summary>
    public static Task<bool> OfferRetry(string titleTerm, string message)
    {
        var answer = new Answer<bool>();
        PopupMessage.Show2Btns(
            message, Texts.Of(titleTerm), Retry, () => answer.Give(true),
            Texts.Of("play_anyway"), () => answer.Give(false), ButtonPosition.Right);
        return answer.Task;
    }

    static string Retry => Texts.Of("retry").ToUpperInvariant();
}
