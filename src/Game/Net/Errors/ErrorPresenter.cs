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
            case ErrorNotice.BuyGold gold:
                TellOfShortage(ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD, () => gold.Done?.Invoke(BuyGoldResult.Cancel));
                break;
            case ErrorNotice.BuyRuby ruby:
                TellOfShortage(ErrorCode.RUBY_NOT_ENOUGH, ruby.Done);
                break;
            case ErrorNotice.NotEnough:
                TellOfShortage(ErrorCode.UPGRADE_NOT_ENOUGH_RUNE, null);
                break;
        }
    }

    static void TellOfShortage(int code, Action? ok) => Open(ErrorMgr.Message(ErrorMgr.getErrorCodeString(code), ok));

    [OnReset]
    static void Reset() => Presented = null;
}
