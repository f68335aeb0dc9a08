namespace Gildrun.Meta.Home;

/// <summary>The hub's middle tab. Whatever the player did on another one shows here when he comes back.</summary>
public sealed class UIBattle : Component
{
    protected override void OnEnable()
    {
        if (SceneHome.instance is { FirstLoad: true } hub) hub.ShowBattleTab();
    }
}
