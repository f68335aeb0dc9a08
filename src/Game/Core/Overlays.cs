using Gildrun.Battle.Run;

namespace Gildrun.Core;

/// <summary>All that the core shows on the screen goes through here, so that it need not know the popups.</summary>
public static class Overlays
{
    /// <summary>The header's count of clan tokens, which only the server knows.</summary>
    public static void ShowClanTokens(int count) => SimpleLog.Log("Clan tokens:", count);

    /// <summary>The battle's own settings, which hold a resumed run still until the player is ready.</summary>
    public static void ShowBattleSettings() => InGameManager.Battle?.ShowSettings();
}
