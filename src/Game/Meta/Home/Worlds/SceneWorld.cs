using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The world map: a path that goes up through the story worlds, where the player picks the one to play.</summary>
[Requires(typeof(SaveWatch))]
public sealed class SceneWorld : MyScene
{
    const float Middle = 0.5f;

    [Child] RecyclingList m_List = null!;

    public static void Open() => SceneConfig.LoadScene(SceneConfig.SCENE_WORLD);

    /// <summary>Makes it the world that the start button starts, and goes home.</summary>
    public static void OnStartWorld(DBWorldConfig world)
    {
        if (world.type != "story") return;

        if (world.index > GameUtils.GetMaxWorldAvail()) Toast.ShowComingSoon();
        else if (!DBHelper.CanPlayWorld(world.index)) Toast.Show(Texts.Of("world_not_unlock"));
        else DoStart(world);
    }

    public void OnClickBack() => SceneHome.Open("world");

    protected override void OnStart()
    {
        base.OnStart();
        int last = GameUtils.GetMaxWorldAvail();
        var stops = Enumerable.Range(1, last + 1).Reverse().ToList();
        m_List.SetItems(stops, (ItemWorldAct cell, int number) =>
            cell.SetWorld(number, number > last ? null : DBHelper.GetWorldByIndex(number)));
        m_List.WhenReady(() => m_List.ScrollTo(stops.IndexOf(UserData.GetCurWorldID()), Middle, Middle));
    }

    protected override void OnEnable() => PopupManager.Hidden += OnHidePopup;

    protected override void OnDisable() => PopupManager.Hidden -= OnHidePopup;

    static void DoStart(DBWorldConfig world)
    {
        UserData.SaveCurWorldID(world.index, reCalcUserSegment: true);
        SceneHome.Open(SceneConfig.SCENE_WORLD);
    }

    // A chest may have been taken.
    void OnHidePopup(Popup popup) => m_List.Rebind();
}
