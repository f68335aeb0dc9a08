using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>For what must not begin before the server has told the time.</summary>
public static class ServerClock
{
    /// <summary>Asks for the time if it is not known. On false the player has been told that there is no connection.</summary>
    /// <param name="tell">How he is told, if not by a message that he has to close.</param>
    public static async Task<bool> IsKnown(Action? tell = null)
    {
        if (MyTimeManager.getInstance().GetTimeNow().isServerTime) return true;

        bool isKnown = MyUtils.CheckInternet() && await Ask();
        if (!isKnown) (tell ?? PopupMessage.ShowNoInternet)();
        return isKnown;
    }

    static async Task<bool> Ask()
    {
        using var wait = PopupLoading.BeginWait();
        var answer = new Answer<bool>();
        MyTimeManager.getInstance().LoadServerTime((ok, _) => answer.Give(ok));
        return await answer;
    }
}
