using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>
/// A tutorial step that its caller puts up, beside those of the tables. It leaves when it is answered, and even one that may not be
/// skipped offers the way out after a while.
/// </summary>
public abstract class TutorialOverlay<T> : SingletonPopup<T> where T : TutorialOverlay<T>
{
    [Child] SceneObject btnSkip = null!;

    public void Next()
    {
        RemovePopup();
        TutorialMgr.NextAction();
    }

    public void Skip()
    {
        RemovePopup();
        TutorialMgr.Skip();
    }

    public virtual void ShowSkipButton() => btnSkip.Show();

    /// <summary>Comes up for a new step, and forgets what the last one was waiting for.</summary>
    protected void BeginStep(bool canSkip)
    {
        Show();
        StopRoutines();
        btnSkip.Hide();
        DoAfter(canSkip ? 0 : MyFirebase.GetRemoteConfigInt(MyFirebase.TIME_TUTORIAL_SKIP, 5), ShowSkipButton);
    }

    /// <summary>In real time, and at once for no seconds.</summary>
    protected void DoAfter(float seconds, Action action) => Run(IDoAfter(seconds, action));

    static IEnumerator<Wait> IDoAfter(float seconds, Action action)
    {
        if (seconds > 0) yield return Wait.RealSeconds(seconds);
        action();
    }
}
