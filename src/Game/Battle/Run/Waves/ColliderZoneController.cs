namespace Gildrun.Battle.Run;

/// <summary>Tells when the hero walks into its object's trigger, and when he leaves it.</summary>
public sealed class ColliderZoneController : Component
{
    public event Action? m_OnHeroJoinZone, m_OnHeroLeftZone;

    protected override void OnTriggerEnter(Collider other)
    {
        if (IsHero(other)) m_OnHeroJoinZone?.Invoke();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (IsHero(other)) m_OnHeroLeftZone?.Invoke();
    }

    static bool IsHero(Collider other) => other.Object.Tag == GameTag.HERO_HITBOX;
}
