/*
 * Plans the game's local reminders by turning a kind of reminder into an id, two text keys and a
 * delay in minutes. The SendNoti methods work out the delay and pass it through Send to
 * SendNotification, which adds it to the current time and hands the result to Reminders. Two entry
 * points bundle them, one for the first session and one for a session start. LeadsSomewhere tells,
 * from the same ids and the current game state, whether a reminder still has something to offer.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;

namespace Gildrun.Services;

/// <summary>Schedules the game's reminders. Each has a fixed id, so scheduling it again moves it; a test makes it due at once.</summary>
public sealed class LocalNotificationMgr : SingletonObject<LocalNotificationMgr>
{
    /// <summary>
    /// Counts minutes, 1440 of them, while Week counts days.
    /// </summary>
    const int Day = 24 * 60;
    const int Week = 7;
    const int FreeRubyMinutes = 180;
    const int PatrolFullMinutes = 960;

    static readonly int[] s_StaminaMinutes = [360, Day, 2 * Day];
    static readonly int[] s_PushDays = [8, 10, 12, 15, 18, 22, 26, 30];

    /// <summary>The ids of the reminders; the daily pushes have 1 to 7.</summary>
    public enum NotiType
    {
        /// <summary>
        /// The order matters: Day2 to Day7 must directly follow Welcome, as their distance from it
        /// is the delay in days, and the Stamina and FreeRuby members are reached by counting on
        /// from the first. A member put in between shifts the ids after it.
        /// </summary>
        Default = 1000,
        Welcome, Day2, Day3, Day4, Day5, Day6, Day7, Day8, Patrol, SilverChest, GoldenChest,
        Stamina1, Stamina2, Stamina3, FreeRuby1, FreeRuby2, FreeRuby3,
    }

    public static void SendFirstSessionNotifications()
    {
        getInstance().SendNoti_WelcomeMsg();
        getInstance().SendNoti_DailyReward(test: false);
        getInstance().SendNoti_DailyPush();
    }

    public static void SendNotiSessionStart(bool test)
    {
        getInstance().SendNoti_Stamina(test);
        getInstance().SendNoti_DailyReward(test);
        getInstance().SendNoti_FreeRuby(FreeRubyMinutes, test: false);
        getInstance().SendNoti_PatrolFull(test: false);
    }

    /// <summary>False for a reminder that calls the player to a door which he cannot open, or to what he has taken, here or elsewhere.</summary>
    public static bool LeadsSomewhere(int id) => (NotiType)id switch
    {
        NotiType.Welcome => MailUtils.HasGift(),
        >= (NotiType)1 and <= (NotiType)Week or >= NotiType.Day2 and <= NotiType.Day8 => Calls(GameFeature.DailyReward),
        NotiType.Patrol => Calls(GameFeature.Patrol),
        NotiType.SilverChest or NotiType.GoldenChest => CallsToShop && ShopUtils.HasFreeOrAdsChest(),
        >= NotiType.FreeRuby1 and <= NotiType.FreeRuby3 => CallsToShop && ShopUtils.HasFreeOrAdsDaily(),
        >= NotiType.Stamina1 and <= NotiType.Stamina3 => DBHelper.CurrentGameData.stamina.value >= GameUtils.GetMaxStamina(),
        _ => true,
    };

    /// <summary>Has the reminders of earlier runs watched again.</summary>
    public void InitLocalNotification() => Reminders.getInstance();

    public void SendNoti_WelcomeMsg() => Send(NotiType.Welcome, "welcome", 0);

    public void SendNoti_DailyReward(bool test)
    {
        for (var day = NotiType.Day2; day <= NotiType.Day7; day++) SendNoti_DailyReward(day, test);
    }

    public void SendNoti_DailyReward(NotiType type, bool test)
    {
        // Day2 lies 1 after Welcome, so it is due in 1440 minutes with the text daily_2; Day7
        // gives 6 days and daily_7. A type outside that range gives 0, is due at once and takes
        // daily_2.
        int daysAhead = type is >= NotiType.Day2 and <= NotiType.Day7 ? type - NotiType.Welcome : 0;
        Send(type, $"daily_{Math.Max(daysAhead, 1) + 1}", test ? 0 : daysAhead * Day);
    }

    public void SendNoti_DailyPush() => Array.ForEach(s_PushDays, SendNoti_DailyPush);

    public void SendNoti_DailyPush(int day)
    {
        // Day 8 gives 8 % 7 + 1 = 2 and a delay of 7 days. Days a whole week apart, such as 8 and
        // 15, share an id and a text.
        int id = day % Week + 1;
        Send((NotiType)id, $"daily_reward_{id}", (day - 1) * Day);
    }

    public void SendNoti_Stamina(bool test)
    {
        foreach (var (index, minutes) in s_StaminaMinutes.Index()) Send(NotiType.Stamina1 + index, "stamina_full", test ? 0 : minutes);
    }

    public void SendNoti_FreeRuby(int minutesNext, bool test)
    {
        // With 180 minutes the three are due after 180, 1620 and 3060 minutes.
        for (var type = NotiType.FreeRuby1; type <= NotiType.FreeRuby3; type++)
            Send(type, "free_ruby", test ? 0 : minutesNext + (type - NotiType.FreeRuby1) * Day);
    }

    public void SendNoti_PatrolFull(bool test) => Send(NotiType.Patrol, "patrol_full", test ? 0 : PatrolFullMinutes);

    public void SendNoti_Patrol(int minutesNext) => Send(NotiType.Patrol, "patrol", minutesNext);

    public void SendNoti_Chest(NotiType type, int minutesNext) =>
        Send(type, type == NotiType.GoldenChest ? "gold_chest" : "silver_chest", minutesNext);

    public void SendNotification(int id, string title, string msg, int delayMinutes) =>
        Reminders.getInstance().Schedule(id, new Reminder(title, msg, Clock.Now.AddMinutes(delayMinutes)));

    static bool CallsToShop => HomeDoors.Of(GameFeature.Shop) is { IsOpen: true };

    /// <summary>
    /// A feature without a door gives null, and null &gt; 0 is false.
    /// </summary>
    static bool Calls(GameFeature feature) => HomeDoors.Of(feature)?.CountWaiting() > 0;

    void Send(NotiType type, string name, int minutes) =>
        SendNotification((int)type, $"Notification/noti_{name}_title", $"Notification/noti_{name}_msg", minutes);
}
