using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The pass, which lets nobody in while a server has switched the season off.</summary>
static class BattlePassDoor
{
    public static HomeDoor Row => new(GameFeature.BattlePass, DoorPlace.Left, "btnBattlePass")
    {
        Look = "Prefabs/UI/BattlePass/ButtonBattlePass",
        Open = ClickBattlePass,
        Upkeep = BattlePassUtils.CheckAndResetBattlePass,
        Badge = ButtonBattlePass.CountWaiting,
    };

    /// <summary>Pays what was left in a pass that is over, and begins the next one.</summary>
    public static IEnumerable<Leftover> Settle()
    {
        if (!BattlePassUtils.IsOver) return [];

        BattlePassUtils.CheckAndResetBattlePass();
        int season = BattlePassUtils.GetShownNumber(DBHelper.State.bp_season);
        var prizes = OfflineLogic.SettleBattlePass();
        if (prizes.success > 0) PopupBattlePass.CatchUp();
        return
        [
            new(prizes, Texts.Of("BattlePass/bp_season_number", season), Texts.Of("BattlePass/left_prizes"))
            {
                Title = Texts.Of("BattlePass/bp_over", season),
            },
        ];
    }

    static void ClickBattlePass()
    {
        var (isRunning, season) = BattlePassUtils.GetRunningSeason();
        if (!InternetHelper.CanPlayWithNoInternet(MyFirebase.BP_REQUIRE_INTERNET)) Toast.ShowNoInternet();
        else if (!isRunning) Toast.Show(Texts.Of("Home/pass_over"));
        else
        {
            QLGameLog.LogEvent(
                QLGameLogCode.battle_pass_click_home, ("name_code", DBHelper.GetBPSeason(season)?.name_code),
                ("level", BattlePassUtils.GetCurrentBPLevel()), ("season_id", season));
            PopupBattlePass.ShowBattlePass();
        }
    }
}
