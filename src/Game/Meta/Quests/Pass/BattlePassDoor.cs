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
        Open = PopupBattlePass.ShowBattlePass,
        Upkeep = BattlePassUtils.CheckAndResetBattlePass,
        Badge = ButtonBattlePass.CountWaiting,
        Admits = Admits,
    };

    static bool Admits()
    {
        if (!InternetHelper.CanPlayWithNoInternet(MyFirebase.BP_REQUIRE_INTERNET))
        {
            Toast.ShowNoInternet();
            return false;
        }
        var (isRunning, season) = BattlePassUtils.GetRunningSeason();
        if (isRunning) LogEntry(season);
        else Toast.Show(Texts.Of("Home/pass_over"));
        return isRunning;
    }

    static void LogEntry(int season) => QLGameLog.LogEvent(
        QLGameLogCode.battle_pass_click_home, ("name_code", DBHelper.GetBPSeason(season)?.name_code),
        ("level", BattlePassUtils.GetCurrentBPLevel()), ("season_id", season));
}
