using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The trials' tab: a chapter for each world that was reached, opened at the first prize that waits or else at what is to be won.</summary>
public sealed class UITrials : Component
{
    const float GlideSeconds = 0.5f;

    [Child] ChallengeChapterListAdapter challengeChapterListAdapter = null!;

    public void UpdateUI() => challengeChapterListAdapter.SetChallengeMap(UserData.GetBestWorld());

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_UPDATE_CHALLENGE_TAB, () => GlideTo(TrialUtils.FirstUnclaimed()));
        challengeChapterListAdapter.List.WhenReady(() =>
        {
            UpdateUI();
            GlideTo(TrialUtils.FirstUnclaimed() ?? TrialUtils.FirstUnfinished());
        });
    }

    protected override void OnDisable() => Messages.Remove(this);

    void GlideTo(int? world)
    {
        if (world is not null) Run(IGlideTo(world.Value - 1));
    }

    // The list knows its own length only when it has been laid out.
    IEnumerator<Wait> IGlideTo(int index)
    {
        yield return Wait.NextFrame;
        var list = challengeChapterListAdapter.List;
        var from = list.View.Scrolled;
        list.ScrollTo(index, offset: 0.45f, pivot: 0.5f);
        Layouts.Rebuild();
        var to = list.View.Scrolled;
        list.View.Scrolled = from;
        list.View.GlideTo(to, GlideSeconds);
    }
}
