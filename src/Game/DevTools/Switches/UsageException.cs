namespace Gildrun.DevTools.Switches;

/// <summary>The command line asks for something that cannot be.</summary>
public sealed class UsageException(string message) : Exception(message);
