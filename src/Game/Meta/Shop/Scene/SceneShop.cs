/*
 * Runs the shop as its own scene: at the start it sets up the header, points both the header and
 * the canvas's back action at OnBackPress, which leads home, and has its ShopShelves fill
 * themselves.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The whole shop as a scene of its own, which a letter leads to.</summary>
[Requires(typeof(SaveWatch))]
public sealed class SceneShop : MyScene
{
    [Child] ShopShelves m_Shelves = null!;

    /// <summary>The shop, while it is the scene.</summary>
    public static SceneShop? instance => Scenes.Root?.Get<SceneShop>();

    public static void OpenScene() => SceneConfig.LoadScene(SceneConfig.SCENE_SHOP, showLoading: true);

    public void ScrollTo(ShopCategory category) => m_Shelves.ScrollTo(category);

    public void OnBackPress()
    {
        QLGameLog.LogScreen(SceneConfig.SCENE_HOME, SceneConfig.SCENE_SHOP);
        SceneHome.Open("shop");
    }

    protected override void OnStart()
    {
        base.OnStart();
        var header = UIHeader.getInstance();
        header.Show();
        header.ShowTitle("Shop/shop_title", OnBackPress);
        Get<Canvas>()?.OnBack = OnBackPress;
        // This filter accepts every category, but the shelves still leave out those that ShopUtils
        // or the feature locks hold back.
        m_Shelves.LoadShop(_ => true);
    }

    /// <summary>
    /// Observed only while enabled; OnDisable has to remove it again.
    /// </summary>
    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_BUY_RUBY, () => ScrollTo(ShopCategory.Ruby));

    protected override void OnDisable() => Messages.Remove(this);
}
