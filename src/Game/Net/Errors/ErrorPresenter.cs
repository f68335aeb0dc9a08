using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Net;

/// <summary>The one place where a notice about a failed answer meets the popups.</summary>
public static class ErrorPresenter
{
    /// <summary>Told of every notice that is presented.</summary>
    public static event Action<ErrorNotice>? Presented;

    public static void Present(ErrorNotice notice)
    {
        Open(notice);
        Presented?.Invoke(notice);
    }

    static void Open(ErrorNotice notice)
    {
        switch (notice)
        {
            case ErrorNotice.Message box:
                PopupMessage.Show(box.Text, box.Title, onClickMiddle: box.Ok);
                break;
            case ErrorNotice.Question box:
                PopupMessage.Show2Btns(box.Text, box.Title, box.CancelLabel, box.Cancel, box.RetryLabel, box.Retry);
                break;
            case ErrorNotice.Toast toast:
                Toast.Show(toast.Text, toast.Seconds);
                break;
            case ErrorNotice.SentAway when Shortage.IsInBattle:
                // The way back to the account begins at home, where he is told again.
                Open(ErrorMgr.Message(ErrorMgr.getErrorCodeString(UpdateTaskMgr.getInstance().WhySentAway), null));
                break;
            case ErrorNotice.SentAway:
                AccountExit.TellOfOtherDevice();
                break;
            case ErrorNotice.BuyGold or ErrorNotice.BuyRuby or ErrorNotice.NotEnough:
                Shortage.Answer(notice);
                break;
        }
    }

    [OnReset]
    static void Reset() => Presented = null;
}
