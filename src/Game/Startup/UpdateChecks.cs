using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Services.MyFirebase;

namespace Gildrun.Startup;

/// <summary>What the configuration is asked at each start: whether this version may run, and whether its tables are the newest.</summary>
public static class UpdateChecks
{
    public const string CONFIG_UPDATED = "UpdateGameConfigSuccess";
    public const string CONFIG_NOT_UPDATED = "UpdateGameConfigFail";

    /// <summary>Tells of maintenance or a newer version. The action runs when there is neither, or the update can wait.</summary>
    public static void CheckUpdateGameVersion(this GameConfigManager _, Action? NextAction = null)
    {
        if (GetRemoteConfigInt(KEY_SERVER_MAINTAIN) >= 1) AnnounceMaintenance();
        else if (IsUpdateDue()) OfferUpdate(NextAction);
        else NextAction?.Invoke();
    }

    /// <summary>Asks the server for newer tables, then starts the services; after a failure the stored tables serve.</summary>
    public static void CheckUpdateGameConfig(this GameConfigManager config, Action<bool>? onUpdateConfigComplete)
    {
        APIHelper.CheckUpdateGameConfig(ok =>
        {
            ApplicationManager.InitApp();
            onUpdateConfigComplete?.Invoke(ok);

            double seconds = MyTimeManager.getInstance().GetTimeFromOpenGame();
            QLGameLog.LogEvent(ok ? QLGameLogCode.load_config_success : QLGameLogCode.load_config_fail, ("time", seconds));
            if (ok) SeasonEventUtils.ReloadSeasonEventData();
            else NewDayWatch.MissTables();
            Messages.Post(ok ? CONFIG_UPDATED : CONFIG_NOT_UPDATED, config);
        });
        UpdateTaskMgr.getInstance().Init();
    }

    static bool IsUpdateDue() =>
        GetRemoteConfigInt(KEY_APP_VERSION) > Constants.CONFIG_VERSION
        || GetRemoteConfigInt(KEY_APP_VERSION_CODE) > MyUtils.GetAndroidVersionCode();

    static void AnnounceMaintenance()
    {
        PopupMessage.Show(GetRemoteConfigString(KEY_SERVER_MAINTAIN_MSG), Texts.Of("Common/maintain"), Texts.Of("Common/ok"), Accept);

        static void Accept()
        {
            if (GetRemoteConfigString(KEY_SERVER_MAINTAIN_LINK) is { Length: > 0 } link) Platform.OpenUrl(link);
        }
    }

    static void OfferUpdate(Action? later)
    {
        string message =
            LanguageUtils.GetLocalizeString("update_msg", GetRemoteConfigString(KEY_APP_UPDATE_MESSAGE), LanguageCategory.Settings);
        if (GetRemoteConfigInt(FORCE_UPDATE) >= 1) PopupUpdate.Show(message, Texts.Of("Common/update"), Texts.Of("Common/update"), OpenStore);
        else PopupUpdate.Show2Btns(message, Texts.Of("Common/later"), Postpone, Texts.Of("Common/update"), OpenStore);

        static void OpenStore() =>
            Platform.OpenUrl(GetRemoteConfigString(KEY_STORE_URL) is { Length: > 0 } page ? page : MyUtils.GetAppstoreURL());

        void Postpone()
        {
            PopupUpdate.HidePopup();
            later?.Invoke();
        }
    }
}
