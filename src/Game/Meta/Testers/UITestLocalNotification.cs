/*
 * Button handlers that pass straight on to LocalNotificationMgr and keep no state; where a method
 * takes a test flag, they set it.
 */
using Gildrun.Services;

namespace Gildrun.Meta.Testers;

/// <summary>Sends each kind of reminder at once, where it can be.</summary>
public sealed class UITestLocalNotification : Component
{
    /// <summary>
    /// Asks for the manager at each use, so no reference to it is kept here.
    /// </summary>
    static LocalNotificationMgr Reminders => LocalNotificationMgr.getInstance();

    public void OnClick_Noti_FirstSession() => LocalNotificationMgr.SendFirstSessionNotifications();

    public void OnClick_Noti_SessionStart() => LocalNotificationMgr.SendNotiSessionStart(test: true);

    public void OnClick_Noti_DailyReward() => Reminders.SendNoti_DailyReward(test: true);

    public void OnClick_Noti_Patrol() => Reminders.SendNoti_PatrolFull(test: true);

    /// <summary>
    /// The two chest handlers differ in the NotiType alone, and pass no test flag.
    /// </summary>
    public void OnClick_Noti_ChestSilver() => Reminders.SendNoti_Chest(LocalNotificationMgr.NotiType.SilverChest, 0);

    public void OnClick_Noti_ChestGold() => Reminders.SendNoti_Chest(LocalNotificationMgr.NotiType.GoldenChest, 0);

    public void OnClick_Noti_Stamina() => Reminders.SendNoti_Stamina(test: true);

    public void OnClick_Noti_FreeRuby() => Reminders.SendNoti_FreeRuby(0, test: true);
}
