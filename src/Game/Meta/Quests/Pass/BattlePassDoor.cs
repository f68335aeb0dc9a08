/*
 * Describes the home screen's door to the pass and what a tap on it does. The row hands over
 * callbacks for opening, upkeep and the badge. ClickBattlePass checks the connection first, then
 * the season, and logs and opens the popup only when both allow it.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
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

    static void ClickBattlePass()
    {
        var (isRunning, season) = BattlePassUtils.GetRunningSeason();
        if (!InternetHelper.CanPlayWithNoInternet(MyFirebase.BP_REQUIRE_INTERNET)) Toast.ShowNoInternet();
        else if (!isRunning) Toast.Show(Texts.Of("Home/pass_over"));
        else
        {
            // The season logged is the running one, while the level comes from the player's own
            // pass, which can still be an older one.
            QLGameLog.LogEvent(
                QLGameLogCode.battle_pass_click_home, ("name_code", DBHelper.GetBPSeason(season)?.name_code),
                ("level", BattlePassUtils.GetCurrentBPLevel()), ("season_id", season));
            PopupBattlePass.ShowBattlePass();
        }
    }
}
