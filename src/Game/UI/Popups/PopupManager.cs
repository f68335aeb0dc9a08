using Gildrun.Battle.Run;

namespace Gildrun.UI;

/// <summary>Knows which popups are showing.</summary>
public static class PopupManager
{
    static readonly List<Popup> s_Showing = [];
    static (Action Resume, SceneObject? Scene)? s_Waiting;

    /// <summary>Told of every popup that comes up.</summary>
    public static event Action<Popup>? Shown;

    /// <summary>Told of every popup that is closed; not of those that end with their scene.</summary>
    public static event Action<Popup>? Hidden;

    /// <summary>The popups that are showing, oldest first; toasts and other overlays among them.</summary>
    public static IReadOnlyList<Popup> Showing => Living();

    /// <summary>The popup that the back key goes to.</summary>
    public static Popup? Top => Canvas.TopDialog?.Object.GetInParent<Popup>();

    public static bool HoldsPause => Living().Exists(static popup => popup.HoldsPause);

    /// <summary>The order of the topmost dialog; 0 without one.</summary>
    public static int GetLastSortingOrder() => Canvas.TopDialog?.Order ?? 0;

    public static int CountPopupFullShowing() => Living().Count(static popup => popup.IsFull);

    /// <summary>The dialogs that are showing, newest first.</summary>
    public static List<Popup> Dialogs
    {
        get
        {
            var dialogs = Living().FindAll(static popup => popup.Canvas.IsDialog);
            dialogs.Reverse();
            return dialogs;
        }
    }

    public static void CloseDialogs() => Dialogs.ForEach(static popup => popup.Discard());

    /// <summary>Ends a pause: now, or else when the last popup that holds it closes.</summary>
    public static void WhenPauseIsFree(Action resume)
    {
        s_Waiting = HoldsPause ? (resume, Scenes.Root) : null;
        if (s_Waiting is null) resume();
    }

    internal static void OnShowPopup(Popup popup)
    {
        s_Showing.Remove(popup);
        s_Showing.Add(popup);
        if (popup.HoldsPause) InGameManager.WaitForPopups();
        Log.Guard("Telling of a popup", Shown, popup);
    }

    internal static void OnHidePopup(Popup popup)
    {
        s_Showing.Remove(popup);
        Log.Guard("Telling of a closed popup", Hidden, popup);
        if (s_Waiting is var (resume, scene) && ReferenceEquals(scene, Scenes.Root)) WhenPauseIsFree(resume);
    }

    static List<Popup> Living()
    {
        s_Showing.RemoveAll(static popup => !popup.IsShowing());
        return s_Showing;
    }

    [OnReset]
    static void Reset()
    {
        s_Showing.Clear();
        s_Waiting = null;
        Shown = null;
        Hidden = null;
    }
}
