using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>The one line that support asks for: who plays, with which version and configuration, on which server.</summary>
[Requires(typeof(Label))]
public sealed class AppVersionLabel : Component
{
    /// <summary>The line as it is copied.</summary>
    public static string Line => Constants.TEST_MODE ? TesterLine : $"{PlayerId}-{TalvaneBuildInfo.Version}-{APIHelper.CONFIG_SET_NAME}-{Server}";

    static string Server => ServerLink.Current.Environment;

    static string PlayerId => DBHelper.GetPlayer() is { } player ? player.game_id is { Length: > 0 } id ? id : player.username : "";

    static string TesterLine =>
        $"{PlayerId}:Version {Server}-{TalvaneBuildInfo.Version}.{Constants.CONFIG_VERSION}({MyFirebase.GetConfigSetName()})"
        + $" Date:{TalvaneBuildInfo.BUILD_TIME} Map: {GamePlayerPrefs.GetInt(GamePlayerPrefs.PREF_USER_MAP_SEGMENT)}"
        + $" Segment: {DBHelper.State.user_segment} c:{MyFirebase.GetRemoteConfigStringvalue(MyFirebase.CLIENT_NAME, "")}";

    public void UpdateVersionInfo() => Object.GetOrAdd<Label>().Text = Markup.Neutral(Line);

    protected override void OnEnable() => UpdateVersionInfo();
}
