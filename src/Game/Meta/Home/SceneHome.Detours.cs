using System.Numerics;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

// Back leads to where the player came from, also when a page has sent him there.
public sealed partial class SceneHome
{
    // The way back from another scene, which outlives this one.
    static Detour? s_FromScene;

    Detour? m_Detour;

    /// <summary>
    /// Closes what is open and goes elsewhere. Who comes back finds his tab again, and each page that has a <see cref="Popup.Return"/>.
    /// </summary>
    public static void GoFromPopup(Action go)
    {
        List<(Popup? Popup, Action Open)> pages = [];
        var (marked, below) = (Focus.Selected?.Rect.CanvasCenter, Focus.BelowDialogs?.Rect.CanvasCenter);
        foreach (var popup in PopupManager.Dialogs)
        {
            if (popup.Return is not { } open)
            {
                popup.Discard();
                continue;
            }
            pages.Insert(0, (popup, AsLeft(popup, open)));
            popup.Hide();
        }

        if (instance is { } home) home.Go(go, pages, marked, below);
        else go();
    }

    // Its lists stand where they stood.
    static Action AsLeft(Popup popup, Action open)
    {
        var (page, places) = (popup.GetType(), Lists(popup).ConvertAll(static list => list.Scrolled));
        return () =>
        {
            open();
            if (PopupManager.Top is not { } top || top.GetType() != page) return;

            foreach (var (list, place) in Lists(top).Zip(places)) list.Scrolled = place;
        };

        static List<ScrollView> Lists(Popup popup) => popup.Object.GetAllInChildren<ScrollView>().FindAll(static list => list.IsLive);
    }

    /// <summary>Opens what a page of another scene has sent the player to. Back leads there again, but never into a battle that is over.</summary>
    void GoFromScene(Action go)
    {
        string scene = FROM_SCENE;
        if (ComesFromBattle) go();
        else Go(go, [(null, () => SceneConfig.LoadScene(scene, showLoading: true))], marked: null, below: null);
    }

    void Go(Action go, List<(Popup? Popup, Action Open)> pages, Vector2? marked, Vector2? below)
    {
        var (tab, before) = (m_CurHomeSubScreen, m_Detour);
        go();

        // A letter may lead to the mailbox itself.
        pages.RemoveAll(static page => page.Popup is { } popup && popup.IsShowing());
        bool isPopup = m_PopupShowCount > 0, isSameTab = m_CurHomeSubScreen == tab;
        if (isPopup || !isSameTab || pages.Count > 0) m_Detour = new(tab, pages, marked, below, isPopup, before);

        s_FromScene = Scenes.IsChanging ? m_Detour : null;

        // From home there is no way back.
        if (!isPopup && m_CurHomeSubScreen == HomeSubScreen.Battle) m_Detour = null;
    }

    /// <summary>Opens again what led to the scene that the player comes from. A battle that he has fought there is a way of its own.</summary>
    /// <returns>Whether anything did.</returns>
    bool ReturnFromScene()
    {
        m_Detour = ComesFromBattle ? null : s_FromScene;
        s_FromScene = null;
        return ComeBack();
    }

    /// <summary>Ends the latest detour; answers whether there was one.</summary>
    bool ComeBack()
    {
        if (m_Detour is not { } detour) return false;

        OpenTab(detour.Tab);
        Mark(detour.Below);
        detour.Pages.ForEach(static page => page.Open());
        Mark(detour.Marked);
        m_Detour = detour.Before;
        return true;
    }

    // The cells of a list are used again, and from another scene he comes back to a new home: what led away is found where it lay.
    void Mark(Vector2? place)
    {
        if (place is not { } there) return;

        Layouts.Rebuild();
        Focus.Selected = (PopupManager.Top?.Object ?? Object).GetAllInChildren<Pressable>()
            .FindAll(static control => control is { IsUsable: true, Focusable: true })
            .MinBy(control => Vector2.Distance(control.Rect.CanvasCenter, there));
    }

    /// <summary>A popup has been left when it is closed, a tab only by the way back.</summary>
    /// <param name="Marked">Where the keys stood on the page that led away.</param>
    /// <param name="Below">Where they stood on the home below it.</param>
    sealed record Detour(
        HomeSubScreen Tab, List<(Popup? Popup, Action Open)> Pages, Vector2? Marked, Vector2? Below, bool IsPopup, Detour? Before);
}
