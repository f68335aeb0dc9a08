namespace Gildrun.Core;

/// <summary>What the data layer has to tell the header.</summary>
public static class Overlays
{
    /// <summary>The header's count of clan tokens, which only the server knows.</summary>
    public static void ShowClanTokens(int count) => SimpleLog.Log("Clan tokens:", count);
}
