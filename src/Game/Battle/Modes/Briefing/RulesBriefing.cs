using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The rules of a run, one row after another. Any press closes them once their hint shows.</summary>
public abstract class RulesBriefing<T> : BriefingPopup<T> where T : RulesBriefing<T>
{
    const float ReadingSeconds = 1, RowsApart = 0.15f;

    /// <summary>The hint, and all over the screen the button that it speaks of.</summary>
    [Child] SceneObject m_SkipText = null!;

    protected void Tell(IEnumerable<SceneObject> rows)
    {
        foreach (var (index, row) in rows.Index()) row.Grow(index * RowsApart);
        m_SkipText.Hide();
        Run(IOfferWayOn());
    }

    // The back key acts on its release, which would find the screen below if its press had closed this one.
    protected override void OnFrame()
    {
        bool isBack = Controls.Pressed(Key.Escape) || Controls.Pressed(Key.PadB);
        if (m_SkipText.Active && Controls.AnyKeyPressed && !isBack) Hide();
    }

    IEnumerator<Wait> IOfferWayOn()
    {
        yield return Wait.RealSeconds(ReadingSeconds);
        m_SkipText.Show();
    }
}
