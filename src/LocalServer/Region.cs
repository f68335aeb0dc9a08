using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Gildrun.LocalServer;

/// <summary>The country that this machine is set to.</summary>
static class Region
{
    /// <summary>Two capital letters, or none where nothing tells.</summary>
    public static string Country =>
        Regex.Match(Environment.GetEnvironmentVariable("LANG") ?? "", "_([A-Z]{2})") is { Success: true } locale ? locale.Groups[1].Value
        : OperatingSystem.IsWindows() ? Regex.Match(AskWindows(), "^[A-Z]{2}$").Value
        : "";

    // .NET's own regions are switched off together with its cultures.
    static string AskWindows()
    {
        try
        {
            var name = new char[8];
            int length = GetUserDefaultGeoName(name, name.Length);
            return new string(name, 0, Math.Max(0, length - 1));
        }
        catch (EntryPointNotFoundException)
        {
            return "";
        }
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    static extern int GetUserDefaultGeoName([Out] char[] name, int length);
}
