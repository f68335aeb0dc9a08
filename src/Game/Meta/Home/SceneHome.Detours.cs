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
        var (marked, below) = (Mark.Take(), Focus.BelowDialogs?.Object.Name);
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

    void Go(Action go, List<(Popup? Popup, Action Open)> pages, Mark? marked, string? below)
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
        if (detour.Below is { } door && Object.FindBelow(door)?.Get<Button>() is { IsLive: true } below) Focus.Selected = below;
        detour.Pages.ForEach(static page => page.Open());
        if (detour.Marked?.Find() is { IsLive: true } marked) Focus.Selected = marked;
        m_Detour = detour.Before;
        return true;
    }

    /// <summary>A popup has been left when it is closed, a tab only by the way back.</summary>
    /// <param name="Marked">What led away.</param>
    /// <param name="Below">The name of the button that had led to the pages: from another scene he comes back to a new one.</param>
    sealed record Detour(
        HomeSubScreen Tab, List<(Popup? Popup, Action Open)> Pages, Mark? Marked, string? Below, bool IsPopup, Detour? Before);

    /// <summary>Where the keys stood when they led away.</summary>
    sealed record Mark(Pressable Control, Vector2 Place)
    {
        public static Mark? Take() => Focus.Selected is { } control ? new(control, control.Rect.CanvasCenter) : null;

        // The cells of a list are used again, and this one may show another row by now.
        public Pressable? Find()
        {
            if (Control.IsDestroyed || Control.Object.GetInParent<RecyclingList>() is not { } list) return Control;

            Layouts.Rebuild();
            return list.Object.GetAllInChildren<Pressable>().MinBy(control => Vector2.Distance(control.Rect.CanvasCenter, Place));
        }
    }
}
