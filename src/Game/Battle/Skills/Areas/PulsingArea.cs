using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>An area that strikes each foe who enters it, and at every pulse all who are inside. It spares the boss fence.</summary>
[Requires(typeof(ContactPulse))]
public class PulsingArea : SkillProjectile
{
    const float FadeSeconds = 0.25f;

    /// <summary>Whether it slows all but bosses until its next pulse.</summary>
    public bool m_Slows;

    /// <summary>The seconds that it stays, harmless, for its look to fade.</summary>
    public float m_Lingers = FadeSeconds;

    /// <summary>False for one that is a part of its skill's own template: that one only hides.</summary>
    public bool m_MoveToPoolAfterDone;

    [Child] Drawable m_Look = null!;

    public ContactPulse Pulse => field ??= Object.GetOrAdd<ContactPulse>();

    /// <summary>Lights it for some seconds from now. One that is lit already keeps its beat, so relighting never starves it.</summary>
    public virtual void StartRadiating(float seconds)
    {
        Object.Show();
        Begin(seconds);
        Pulse.Enabled = true;
    }

    /// <summary>Stops hurting at once, and goes when its look has faded.</summary>
    public virtual void Fade()
    {
        IS_ACTIVE = false;
        Pulse.Enabled = false;
        LiveFor(m_Lingers);
    }

    public override void End()
    {
        if (m_MoveToPoolAfterDone) base.End();
        else Object.Hide();
    }

    /// <summary>A foe who is inside, at his entry or at a pulse.</summary>
    protected virtual void Strike(CharacterBase foe)
    {
        if (Hit(foe) && m_Slows && foe is EnemyController enemy && !Foes.IsBoss(enemy)) enemy.SlowDown(Pulse.m_DmgIntervals);
    }

    protected sealed override void OnTouch(CharacterBase foe)
    {
        if (foe is E_Fence) return;
        RenewId();
        Strike(foe);
    }

    protected sealed override void OnTimeUp()
    {
        if (IS_ACTIVE) Fade();
        else End();
    }

    // No body of its own: it lies still, or the hero's carries it.
    protected override void OnCreate() { }

    protected override void OnEnable() => m_Look.Opacity = 0;

    protected override void OnFrame() => m_Look.Opacity = Maths.MoveTowards(m_Look.Opacity, IS_ACTIVE ? 1 : 0, Clock.Delta / FadeSeconds);
}
