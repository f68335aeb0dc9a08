/*
 * Lays a mark under hidden talons, then shows them and strikes that mark; Mark must come before
 * Deploy, because it sets the owner.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>The ground under a dragon's claw: marked first, and then raked once.</summary>
public sealed class GreatDragonClaw : EnemyProjectile
{
    public float m_DmgRatio = 1, m_TimeDespawn = 1.5f;

    [Child] MarkedBlow m_Mark = null!;
    [Child] Particles m_Talons = null!;

    public Vector2 Middle => m_Talons.Position;

    public void Mark(EnemyController owner, float seconds)
    {
        m_Owner = owner;
        m_Talons.Hide();
        m_Mark.Lay(Middle, seconds);
    }

    public void Deploy()
    {
        m_Talons.Show();
        After(nameof(ForceEnd), m_TimeDespawn, ForceEnd);
        // Damage is read at the blow, not at the marking; with no owner the talons still show but
        // strike nothing.
        if (m_Owner is { } owner) m_Mark.Strike(owner, owner.m_DMGMelee * m_DmgRatio);
    }
}
