using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>What the player must know of his save, and hears at home.</summary>
public static class SaveNews
{
    static bool s_HasLooked;

    /// <summary>Whether a notice was due, which it then shows.</summary>
    public static bool Tell() => TellOfLaterProgress() || TellOfBackup();

    /// <summary>A server that was away at the start has come back, with more than this device has.</summary>
    static bool TellOfLaterProgress()
    {
        if (!SaveComparison.IsBehind) return false;

        PopupMessage.Show(Texts.Of("Home/later_progress"), Texts.Of("Common/notice"), onClickMiddle: AccountEntry.GoToFlashScreen);
        return true;
    }

    /// <summary>Where a server answered, the start has settled which save is the later one.</summary>
    static bool TellOfBackup()
    {
        if (s_HasLooked) return false;

        s_HasLooked = true;
        if (DBService.getInstance().TakeRestoredTime() is not { } time) return false;

        PopupMessage.Show(Texts.Of("Home/save_restored", $"{Clock.ToLocal(time):dd/MM/yyyy HH:mm}"), Texts.Of("Common/notice"));
        return true;
    }

    [OnReset]
    static void Reset() => s_HasLooked = false;
}
