using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>What the player must know of his save, and hears wherever he stands, but for a battle.</summary>
public static class SaveNews
{
    static bool s_HasLooked, s_HasAsked, s_HasKeptOwn;

    /// <summary>For a home that has just opened.</summary>
    public static void BeginVisit() => s_HasAsked = false;

    /// <summary>Whether a notice was due, which it then shows.</summary>
    public static bool Tell() => AskWhichStays() || TellOfLaterProgress() || TellOfBackup();

    /// <summary>
    /// The same over open pages, and also of another device. The server takes nothing from here meanwhile, so that whatever the player went on
    /// to do there would be another game than the account's.
    /// </summary>
    public static bool TellAtOnce() => SceneHome.MayInterrupt && (AccountReturn.IsDue() || AccountExit.TellOfOtherDevice() || Tell());

    /// <summary>
    /// Here and elsewhere he has played, and neither knows of the other. Nothing of this game is kept in the account meanwhile, so that the
    /// question waits for an answer before he spends anything.
    /// </summary>
    static bool AskWhichStays()
    {
        if (s_HasAsked || SaveComparison.Rival is not { game_data: { } theirs } rival) return false;

        s_HasAsked = true;
        string reason = Texts.Of(s_HasKeptOwn ? "Settings/gone_apart_again" : "Settings/gone_apart_desc");
        PopupLinkFB.getInstance().Show(LinkFBInfo.Of(rival, theirs, reason), Choose);
        return true;
    }

    static void Choose(LinkFBResult choice)
    {
        s_HasKeptOwn = choice == LinkFBResult.OverrideServer;
        if (s_HasKeptOwn) SaveComparison.RefuseRival();
        if (choice != LinkFBResult.SyncServer) return;

        // An unfinished run was begun in the game that goes.
        GamePlayerPrefs.SaveCurMissionStats("");
        AccountEntry.GoToFlashScreen();
        GamePlayerPrefs.ChooseServersGame();
    }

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
    static void Reset() => s_HasLooked = s_HasAsked = s_HasKeptOwn = false;
}
