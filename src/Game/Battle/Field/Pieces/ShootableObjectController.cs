/*
 * Loses health to projectiles that enter its trigger, and breaks when none is left. OnTriggerEnter
 * picks out the projectiles that are active and can harm scenery, DoHitted keeps count of the
 * health, and DoBreak plays the end and hides the object.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Skills;

namespace Gildrun.Battle.Field;

/// <summary>A piece of scenery that the hero's projectiles wear down and break.</summary>
public class ShootableObjectController : Component
{
    public float m_HP = 300;
    public Template? BreakEffect;

    [Child] Figure m_Anim = null!;
    [Child] Collider m_Collider = null!;

    public event Action<float>? OnHitted;
    public event Action? OnBreak;

    /// <summary>False when it was broken already.</summary>
    public bool DoHitted(float dam)
    {
        if (m_HP <= 0) return false;
        m_HP -= dam;
        // Listeners get the whole damage of the hit, even beyond what was left: 400 against 300
        // reports 400, and comes before OnBreak.
        OnHitted?.Invoke(dam);
        if (m_HP <= 0) DoBreak();
        else m_Anim.Play("hitted", track: 1);
        return true;
    }

    public virtual void DoBreak()
    {
        OnBreak?.Invoke();
        OneShot.Play(BreakEffect, Position);
        m_Collider.Enabled = false;
        m_Anim.Rest();
        // Hiding waits for the length of the clip started here; done at once, it would cut the
        // clip off.
        After(nameof(DoBreak), m_Anim.Play("boom", blend: 0).Seconds, Object.Hide);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.GetInParent<ActiveProjectile>() is { IS_ACTIVE: true, DamageToScenery: > 0 and var dam }) DoHitted(dam);
    }
}
