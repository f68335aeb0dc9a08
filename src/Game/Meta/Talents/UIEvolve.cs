using Gildrun.UI;

namespace Gildrun.Meta.Talents;

/// <summary>The talents' tab of the hub. While it shows, runes take the place of stamina in the header.</summary>
public sealed class UIEvolve : Component
{
    [Child] public SceneUpgrade sceneUpgrade = null!;

    protected override void OnEnable() => UIHeader.getInstance().ShowRune(true);

    protected override void OnDisable() => UIHeader.instance?.ShowRune(false);
}
