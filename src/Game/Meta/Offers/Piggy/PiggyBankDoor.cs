using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The piggy bank, for as long as there is one to fill.</summary>
static class PiggyBankDoor
{
    public static HomeDoor Row => new(GameFeature.PiggyBank, DoorPlace.More, "btnPiggyBank")
    {
        Cell = 3,
        Sells = true,
        Open = OnClickPiggyBank,
        Runs = DBHelper.HasPiggyBank,
        Tempts = IsFull,
    };

    // One that was kept for too long makes way as the page opens.
    static bool IsFull() => DBHelper.CanGetPiggyBank() && DBHelper.GetPiggyBankFullDuration() < DBHelper.GetPiggyBankMaxTimeKeepFull();

    static void OnClickPiggyBank()
    {
        if (DBHelper.CanGetPiggyBank()) CountLook();
        PopupPiggyBank.getInstance().Show(home_click: true);
    }

    /// <summary>A full bank that the player keeps looking at without buying makes way for the next one.</summary>
    static void CountLook()
    {
        int looks = GamePlayerPrefs.GetInt(PiggyBankConfig.PIGGY_DELAY);
        if (looks > PiggyBankConfig.GetPiggyDelayTime()) DBHelper.UpgradePiggyBank();
        else GamePlayerPrefs.SetInt(PiggyBankConfig.PIGGY_DELAY, looks + 1);
    }
}
