using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>The pages outside the game that the settings lead to.</summary>
public static class Links
{
    /// <summary>The page's address; empty when there is none, or only an example of one.</summary>
    public static string AddressOf(string page)
    {
        string address = page switch
        {
            "terms" => GameConfigManager.getInstance().CF_URL_TERM_OF_SERVICE,
            "privacy" => GameConfigManager.getInstance().CF_URL_PRIVACY_POLICY,
            "facebook" => DBHelper.GetConfigString("facebook_url", BuildConfigs.NullableInstance.URL_FANPAGE),
            "discord" => DBHelper.GetConfigString("discord_url", BuildConfigs.NullableInstance.URL_DISCORD),
            _ => DBHelper.GetConfigString($"{page}_url"),
        };
        return Uri.TryCreate(address, UriKind.Absolute, out var uri) && !uri.Host.EndsWith(".example") ? address : "";
    }
}
