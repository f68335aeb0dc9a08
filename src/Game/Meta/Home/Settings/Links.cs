using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>The pages outside the game that its buttons lead to.</summary>
public static class Links
{
    /// <summary>A letter to the makers with its subject filled in; empty when they have no address.</summary>
    public static string FeedbackMail => MyFirebase.GetRemoteConfigString("mail_feedback") is { Length: > 0 } receiver
        ? $"mailto:{receiver}?subject={Uri.EscapeDataString($"Feedback game {App.Title}")}"
        : "";

    /// <summary>Opens the page, if it has an address.</summary>
    public static void Open(string page)
    {
        if (AddressOf(page) is { Length: > 0 } address) Platform.OpenUrl(address);
    }

    /// <summary>The page's address; empty when there is none, or only an example of one.</summary>
    public static string AddressOf(string page)
    {
        string address = page switch
        {
            "terms" => GameConfigManager.getInstance().CF_URL_TERM_OF_SERVICE,
            "privacy" => GameConfigManager.getInstance().CF_URL_PRIVACY_POLICY,
            "facebook" => DBHelper.GetConfigString("facebook_url", BuildConfigs.NullableInstance.URL_FANPAGE),
            "discord" => DBHelper.GetConfigString("discord_url", BuildConfigs.NullableInstance.URL_DISCORD),
            "tos" or "policy" => MyFirebase.GetRemoteConfigString($"{page}_url"),
            "community" => MyFirebase.GetRemoteConfigString(MyFirebase.KEY_FACEBOOK_URL),
            "store" => MyFirebase.GetRemoteConfigString(MyFirebase.KEY_STORE_URL) is { Length: > 0 } own ? own : MyUtils.GetAppstoreURL(),
            _ => DBHelper.GetConfigString($"{page}_url"),
        };
        return Uri.TryCreate(address, UriKind.Absolute, out var uri) && !uri.Host.EndsWith(".example") ? address : "";
    }
}
