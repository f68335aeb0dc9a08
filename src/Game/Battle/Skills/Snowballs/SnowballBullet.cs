using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>A snowball that grows from nothing as it rolls, and hurts all that it rolls over.</summary>
public sealed class SnowballBullet : SkillProjectile
{
    [Child] Figure m_SnowballAnimation = null!;

    float m_MaxScale;

    public void StartMove(Vector2 direction, float speed, float range, float fullSize)
    {
        m_MaxScale = fullSize;
        m_SnowballAnimation.FacesLeft = direction.X < 0;
        StartMove(direction, speed, FlightTime(range, speed));
    }

    protected override void OnFrame()
    {
        Object.LocalScale = new Vector2(m_MaxScale * Ease.OutQuad.At(LifeShare));
        m_SnowballAnimation.Opacity = FadeOut;
    }
}
