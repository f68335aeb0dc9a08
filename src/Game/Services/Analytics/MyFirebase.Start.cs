using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Services;

public static partial class MyFirebase
{
    /// <summary>Opens the event log and hands the remote values to those who keep a copy. Calls after the first do nothing.</summary>
    public static void Init()
    {
        if (m_FirebaseAvailable) return;

        m_FirebaseAvailable = true;
        Platform.BackgroundChanged += NoteLeaving;
        APIHelper.CONFIG_SET_NAME = GetConfigSetName();
        QLGameLog.MAX_LAST_EVENT = GetRemoteConfigInt(LOG_LAST_EVENT, 3);
        GamePlayerPrefs.SetInt(GamePlayerPrefs.PLAYER_LAST_CONFIG, Constants.CONFIG_VERSION);

        QLGameLog.SetFirebaseUserProperty(UserProperty.PREDICTION_TYPE, GetRemoteConfigString(PREDICTION_TYPE, "none"));
        QLGameLog.SetFirebaseUserProperty(UserProperty.CONFIG_SET_NAME, APIHelper.CONFIG_SET_NAME);
        QLGameLog.SetFirebaseUserProperty(UserProperty.VERSION_CODE, Constants.CONFIG_VERSION.ToString());
        QLGameLog.LogEvent(QLGameLogCode.load_firebase_remote_success, ("time", MyTimeManager.getInstance().GetTimeFromOpenGame()));
    }

    /// <summary>The server's set of tables to play with: a tester's choice, else the remote one, else this version's own.</summary>
    public static string GetConfigSetName() =>
        GamePlayerPrefs.GetString("config_test") is { Length: > 0 } chosen
            ? chosen
            : GetRemoteConfigStringvalue($"configset_android_{Constants.CONFIG_VERSION}", $"update_{Constants.CONFIG_VERSION}");

    static void NoteLeaving(bool inBackground)
    {
        if (!inBackground) return;

        GamePlayerPrefs.SetDate(GamePlayerPrefs.PREF_LAST_PLAY_TIME, MyTimeManager.Now);
        EventJournal.Flush();
    }
}
