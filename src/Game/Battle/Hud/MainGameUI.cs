namespace Gildrun.Battle.Hud;

/// <summary>What lies over the battlefield: the clock, the counters, the bars and the buttons.</summary>
public sealed class MainGameUI : Component
{
    /// <summary>White over the whole view, and clear until a bomb goes off.</summary>
    [Child] public Image m_FlashScreen = null!;
}
