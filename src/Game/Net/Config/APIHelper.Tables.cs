using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Net;

public static partial class APIHelper
{
    /// <summary>Brings the configuration tables to the server's versions, and then tells whether the server answered.</summary>
    public static void CheckUpdateGameConfig(Action<bool>? done)
    {
        CONFIG_SET_NAME = MyFirebase.GetConfigSetName();
        RefreshTables(done).Forget();
    }

    /// <summary>Whether this device knows the version of no table yet.</summary>
    public static bool IsNeedUpdateVersion() => DBService.getInstance().GetConfigVersions().Count == 0;

    /// <summary>Asks for the server's version of each table; nothing is stored.</summary>
    public static void RequestVersion(Answered<RequestVersionResponse>? callback) =>
        APIService.SendBaseRequest(APIService.WithQuery("/server-config/request_version", ("config_set_name", CONFIG_SET_NAME)), callback);

    /// <summary>Asks which bundles the server offers. Only our own server knows the path.</summary>
    public static void GetBundles(Answered<BundleListResponse>? callback) => APIService.SendBaseRequest("/bundles", callback);

    static async Task RefreshTables(Action<bool>? done)
    {
        string path = APIService.WithQuery("/server-config/update_version",
            [("config_set_name", CONFIG_SET_NAME), .. TableRefresh.HeldVersions()]);
        var (ok, _, response) = await APIService.Awaited<UpdateVersionResponse>(
            answered => APIService.SendBaseRequest(path, answered, timeout: APIService.UPDATE_TIME_OUT));

        if (ok && response?.data is { } update) ok = await TableRefresh.Apply(update);
        done?.Invoke(ok);
    }
}
