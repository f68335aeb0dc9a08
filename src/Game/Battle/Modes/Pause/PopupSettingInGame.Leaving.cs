using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// Abandoning the run.
public sealed partial class PopupSettingInGame
{
    static string Warning => RunData.Rules switch
    {
        { ChestsAtEnd: > 0 } => "Ingame/msg_quit_level_chests",
        { SpendsTry: true } => "Ingame/msg_quit_level_try",
        { CanFinishEarly: true } => "Endless/msg_quit_level",
        { SpendsStamina: true } => "Ingame/msg_quit_level_stamina",
        _ => "Ingame/msg_quit_level",
    };

    public void OnClickExit()
    {
        PopupMessage.Show2Btns(
            Texts.Of(Warning), Texts.Of("Ingame/title_quit_level"),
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
