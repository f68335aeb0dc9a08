using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// Abandoning the run.
public sealed partial class PopupSettingInGame
{
    /// <summary>Names all that does not come back, and how to keep what can still be kept.</summary>
    static string Warning()
    {
        var rules = RunData.Rules;
        var losses = rules.Losses;
        if (losses.Count == 0) return Texts.Of("Ingame/msg_quit_level");

        string warning = $"{Texts.Of("Ingame/msg_quit_level_loses")}\n<b>{string.Join('\n', losses)}</b>";
        return rules switch
        {
            { ChestsAtEnd: > 0 } => $"{warning}\n\n{Texts.Of("Ingame/keep_chests")}",
            { CanFinishEarly: true } => $"{warning}\n\n{Texts.Of("Endless/keep_loot")}",
            _ => warning,
        };
    }

    public void OnClickExit()
    {
        PopupMessage.Show2Btns(
            Warning(), Texts.Of("Ingame/title_quit_level"),
            Texts.Of("Ingame/exit_level"), DoExit, Texts.Of("Ingame/cancel"), null, ButtonPosition.Right, leaves: ButtonPosition.Left);
    }

    /// <summary>Ends the run without a result. Whatever fails on the way, the player gets home.</summary>
    public void DoExit()
    {
        Log.Guard("Abandoning the run", static () =>
        {
            InGameManager.Battle?.AbandonRun();
            QLGameLog.LogRunQuit(RunData.m_CurMission);
            GameTracking.ClearCurrentMission();
            RunData.Rules.LogQuit();
        });
        InGameManager.IS_ON_GAME = false;
        RunData.ClearAllPopupOrder();
        RunData.ClearMissionData();
        RemovePopup();
        Clock.Scale = 1;
        RunData.Rules.GoHome();
    }
}
