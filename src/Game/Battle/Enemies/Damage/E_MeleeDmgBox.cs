using System.Numerics;

namespace Gildrun.Battle.Enemies;

/// <summary>An enemy's slash: shown for as long as its effect plays, it hurts the hero and decoys that it covers.</summary>
public sealed class E_MeleeDmgBox : Component
{
    [Child] Particles m_Effect = null!;

    EnemyController? m_Owner;

    /// <summary>Swings from the middle of an enemy along its heading, as large as that enemy is.</summary>
    public void Damage(EnemyController owner, bool isFlipY = false)
    {
        m_Owner = owner;
        Position = owner.Middle;
        Object.Rotation = owner.enemyDirection.Angle();
        Object.LocalScale = new Vector2(owner.Height, isFlipY ? -owner.Height : owner.Height);
        SetActive(true);
        m_Effect.Restart();
    }

    protected override void OnFrame()
    {
        if (!m_Effect.IsPlaying || m_Owner is not { IS_ALIVE: true }) SetActive(false);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (m_Owner is not { IS_ALIVE: true } owner) return;
        var way = (Position - other.Position).Normalized();
        Victims.Strike(other, new DamModel { m_Dam = owner.m_DMGMelee, m_DamType = DamType.Melee, m_ImpactDirect = way }, owner);
    }
}
