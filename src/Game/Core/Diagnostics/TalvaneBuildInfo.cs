using System.Globalization;
using System.Reflection;

namespace Gildrun.Core;

/// <summary>Which build of the game this is.</summary>
public static class TalvaneBuildInfo
{
    static readonly Assembly s_Game = typeof(TalvaneBuildInfo).Assembly;

    public static string Version { get; } = s_Game.GetName().Version?.ToString(3) ?? "";

    /// <summary>Taken from the program's file: a stamp in the source would compile the game anew at every build.</summary>
    public static string BUILD_TIME => File.GetLastWriteTime(s_Game.Location).ToString("M/d/yyyy h:mm:ss tt", CultureInfo.InvariantCulture);
}
