/*
 * Turns the damage of each strike into healing and sums it in m_Healed, to be shown as one number.
 * A start or a pulse sets m_NumberDueAt one physics step ahead; the first frame past that calls
 * ShowHealing, which then waits for the next pulse. Fade calls it once more for what has come in
 * since.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Hud;

namespace Gildrun.Battle.Skills;

/// <summary>The ring of bats: each of its hits heals the hero by a share, and one number shows what a whole pulse gave.</summary>
public sealed class DraculaBigDmgBox : PulsingArea
{
    const string StartAnim = "start", LoopAnim = "loop", EndAnim = "end";

    public float m_AbsorbRate;

    [Child] Figure m_Ring = null!;
    [Child] SceneObject m_Swarm = null!;

    float m_Healed;
    float m_NumberDueAt;

    public override void StartRadiating(float seconds)
    {
        base.StartRadiating(seconds);
        m_Healed = 0;
        AwaitHits();
        m_Swarm.Show();
        m_Ring.Rest();
        m_Ring.Play(StartAnim, blend: 0);
        m_Ring.Queue(LoopAnim, loop: true);
    }

    public override void Fade()
    {
        base.Fade();
        ShowHealing();
        m_Swarm.Hide();
        m_Ring.Play(EndAnim);
    }

    protected override void Strike(CharacterBase foe)
    {
        var hit = HitOn(foe);
        // Deal takes the hit by reference, and the healing is reckoned from m_Dam as it stands
        // afterward.
        if (SkillHit.Deal(m_Hero, foe, ref hit)) PerformVampirism(hit.m_Dam);
    }

    protected override IEnumerable<string> Check() => m_Ring.Lacks(StartAnim, LoopAnim, EndAnim);

    protected override void OnCreate() => Pulse.Pulsed += AwaitHits;

    protected override void OnFrame()
    {
        if (Clock.Time > m_NumberDueAt) ShowHealing();
        base.OnFrame();
    }

    // The hits of a pulse land in the next physics step.
    void AwaitHits() => m_NumberDueAt = Clock.Time + Clock.PhysicsStep;

    void PerformVampirism(float damage)
    {
        if (m_AbsorbRate > 0) m_Healed += m_Hero.HealHero(damage * m_AbsorbRate, showText: false);
    }

    void ShowHealing()
    {
        m_NumberDueAt = float.PositiveInfinity;
        // Less than 1 is kept for the next number: 0.6 and then 0.7 show as 1, and the remaining
        // 0.3 is dropped.
        if (m_Healed < 1) return;
        TextDMGEffect.Spawn(m_Hero.GetTextFXPosition(), MathF.Truncate(m_Healed), false, false);
        m_Healed = 0;
    }
}
