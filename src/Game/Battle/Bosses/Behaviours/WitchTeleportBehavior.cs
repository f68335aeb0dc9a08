/*
 * Takes the boss's body and shadow away for the first clip, moves it to the target, marks that
 * spot, and gives the body back at an event inside the second clip.
 */
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss vanishes, marks the spot where its target stands, and comes up there.</summary>
public sealed class WitchTeleportBehavior(BossController boss, string animPrefix, string animEvent) : BossBehavior(boss)
{
    /// <summary>From the mark to the moment in which the boss is there to hurt.</summary>
    const float MarkSeconds = 1;

    public Action? OnReappear;
    public float touchDmgModifier = 2;

    string Disappear => $"{animPrefix}_tele_in";
    string Appear => $"{animPrefix}_tele_out";

    public override IEnumerable<string> Check() => [.. m_Boss.Needs(Disappear), .. m_Boss.Needs(Appear, animEvent)];

    protected override IEnumerator<Wait> IPerform()
    {
        // Set while the colliders are still on; it outlasts the reappearance and ends only in
        // TidyUp.
        m_Boss.m_ZombieDamBox?.SetDmgTouchModifier(touchDmgModifier);
        m_Boss.SetAway(true);
        BossSounds.Teleport();
        yield return Play(Disappear);

        Relocate();
        m_Boss.m_Signs.ShowCircle(MarkSeconds, m_Boss.Middle);
        // The clip starts early by its event's time, so the event falls when the mark runs out: at
        // 0.4 into the clip, this waits 0.6.
        yield return Wait.Seconds(MarkSeconds - (TimeOf(Appear, animEvent) ?? 0));
        BossSounds.Teleport();
        yield return Play(Appear, animEvent, Reappear);
    }

    /// <summary>
    /// Repeats what Reappear undoes, since a teleport cut short may never reach the event.
    /// </summary>
    protected override void TidyUp()
    {
        m_Boss.m_ZombieDamBox?.SetDmgTouchModifier(1);
        m_Boss.SetAway(false);
        m_Boss.m_Signs.HideCircle();
    }

    void Relocate()
    {
        if (m_Boss.LiveTarget is not { } target || InGameManager.Battle?.m_MissionController.m_MapController is not { } map) return;
        // Shifts by the middle's offset, so the body's middle, not its Position, lands on the
        // point.
        m_Boss.Position += BossFight.KeepInArena(map, target.Position, m_Boss.Height / 3) - m_Boss.Middle;
    }

    void Reappear()
    {
        m_Boss.SetAway(false);
        m_Boss.m_Signs.HideCircle();
        OnReappear?.Invoke();
    }
}
