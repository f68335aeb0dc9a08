using Gildrun.Battle.Run;

namespace Gildrun.Battle.Modes;

// The way from one floor to the next. It passes in real time, behind a cover.
public sealed partial class MissionEndlessController
{
    const float CoverSeconds = 2, UnveilAfter = 1.5f, UnveilSeconds = 0.1f;

    IEnumerator<Wait> DoTransitionToNewRound()
    {
        yield return Wait.Seconds(RestSeconds);

        // Whoever has fallen meanwhile is not carried up before it is decided who fights on, and no choice of perks is covered.
        while (Scene is { IS_WAIT_REVIVE: true } or { IsChestComing: true } || InGameManager.IS_PAUSE || InGameManager.IS_SHOWING_POPUP_PERK)
            yield return Wait.NextFrame;
        if (Scene is not { IS_ENDED_GAME: false } scene) yield break;

        InGameManager.IS_ENDLESS_TRANSITIONING = true;
        scene.CoverFloor();
        yield return Wait.RealSeconds(CoverSeconds);

        scene.OntoNextRound();
        yield return Wait.NextFrame;
        Assets.LetGo();
        RunData.m_CurRound = ++currentRound;
        scene.OnNextRound();
        yield return Wait.RealSeconds(UnveilAfter);

        scene.UncoverFloor();
        yield return Wait.RealSeconds(2 * UnveilSeconds);

        BeginNewFloor();
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = InGameManager.IS_ENDLESS_TRANSITIONING = false;
        RunData.DequeueOrder();
        scene.RegainControl();
    }
}
