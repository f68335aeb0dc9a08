using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Social;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// Abandoning the run.
public sealed partial class PopupSettingInGame
{
    const string Outcome = "quit";
    const int UsualClanBossPlays = 5;

    public void OnClickExit()
    {
        PopupMessage.Show2Btns(
            Texts.Of("Ingame/msg_quit_level"), Texts.Of("Ingame/title_quit_level"),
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
            LogEndOfEvent();
        });
        InGameManager.IS_ON_GAME = false;
        RunData.ClearAllPopupOrder();
        RunData.ClearMissionData();
        RemovePopup();
        Clock.Scale = 1;
        WayHome.Open(RunData.m_GameMode);
    }

    static void LogEndOfEvent()
    {
        var runType = RunData.m_DailyRunType;
        switch (RunData.m_GameMode)
        {
            case GameMode.GoldRush:
                LogDaily(GoldMineUtils.GetGoldMineStartCountByType(runType), GoldMineUtils.GetGoldMineMaxStartCount());
                break;
            case GameMode.BossRaid:
                LogDaily(BossRaidUtils.GetBossRaidStartCountByType(runType), BossRaidUtils.GetBossRaidMaxStartCount());
                break;
            case GameMode.ClanBattle_Normal or GameMode.ClanBattle_Boss when RunData.m_GameplayType == PlayType.Standard:
                ClanBattleUtils.LogTrackEndBattleNormal(
                    nameof(DailyEventRunType.Free), DBHelper.State.play_clan_battle_normal_count, Outcome);
                break;
            case GameMode.ClanBattle_Normal or GameMode.ClanBattle_Boss:
                ClanBattleUtils.LogTrackEndBattleBoss(
                    runType.ToString(), RunData.m_ClanBossBattleNum, DBHelper.GetConfigInt("clan_max_phase3_play", UsualClanBossPlays),
                    DBHelper.State.play_clan_battle_boss_count, Outcome);
                break;
        }

        void LogDaily(int starts, int most) =>
            DailyEventUtils.LogTrackEndDailyEvent(RunData.m_GameMode, runType.ToString(), starts, most, starts, Outcome);
    }
}
