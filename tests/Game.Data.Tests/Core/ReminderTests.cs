/*
 * Checks when waiting reminders fall due and in what words, and which feature a link opens.
 * Reminders are looked up by id after a close and a crash, so only stored ones are found. Links
 * are read in two ways, by asking for the active feature and by listening to the event, and both
 * must agree.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class ReminderTests : GameTest
{
    static IReadOnlyDictionary<int, Reminder> Waiting => Reminders.getInstance().Waiting;

    /// <summary>
    /// Rounded, because the clock may have moved a little since the reminder was set.
    /// </summary>
    static int MinutesTo(int id) => (int)Math.Round((Waiting[id].FireTime - Clock.Now).TotalMinutes);

    [Fact]
    public void RemindersReplaceOneAnotherByIdAndOutliveTheRun()
    {
        LocalNotificationMgr.SendFirstSessionNotifications();
        LocalNotificationMgr.SendNotiSessionStart(test: true);
        LocalNotificationMgr.getInstance().SendNoti_Patrol(60);
        Platform.Close();
        Crash();

        // The division drops the part of a day and the 1 counts today as the first, so 21 whole
        // days ahead gives 22.
        Assert.Equal([22, 30, 10, 18, 26], Waiting.Keys.Where(id => id < 1000).Order().Select(id => MinutesTo(id) / 1440 + 1));
        Assert.Equal([60, 0, 180, 180 + 2880], new[] { 1009, 1012, 1015, 1017 }.Select(MinutesTo));
        Assert.All(Waiting.Values, reminder => Assert.DoesNotContain("noti_", reminder.InWords().Title + reminder.InWords().Text));

        LanguageUtils.SetLanguage("pt");
        // The language changes after the reminder was stored, so the words have to be chosen when
        // they are asked for.
        Assert.Equal(Texts.Of("Notification/noti_patrol_title"), Waiting[1009].InWords().Title);
    }

    /// <summary>
    /// Case matters, a number is not taken for a feature, and what follows a second question mark
    /// is ignored.
    /// </summary>
    [Theory]
    [InlineData("gildrun://open?seasonevent", GameFeature.SeasonEvent)]
    [InlineData("gildrun://open?Arena?more", GameFeature.Arena)]
    [InlineData("gildrun://open?arena", MyDeeplinkManager.NoFeature)]
    [InlineData("gildrun://open?53", MyDeeplinkManager.NoFeature)]
    [InlineData("gildrun://open", MyDeeplinkManager.NoFeature)]
    public void AStartLinkAndALaterOneNameTheSameFeature(string link, GameFeature feature)
    {
        Platform.ReceiveLink(link);
        var links = MyDeeplinkManager.getInstance();
        Assert.Equal(feature, links.GetActiveFeatureFromDeeplink());

        List<GameFeature> told = [];
        links.m_OnActiveDeeplink += told.Add;
        Platform.ReceiveLink(link);
        Assert.Equal([feature], told);
    }
}
