/*
 * Carries the values of one enemy bullet, and fills in damage, range and speed where they are not
 * positive, which Clone does for each copy.
 */
namespace Gildrun.Data;

/// <summary>One enemy bullet: its damage and how it flies.</summary>
public sealed class ZombieBulletModel
{
    public float m_BulletSpeed;
    public float m_BulletRange;
    public bool m_CollideWithGround;
    public float m_Dam;
    public float m_KnockBack;
    public float m_BulletAccelerate;
    public float m_BulletGravityScale;
    public float m_AngleVelocity;
    public bool m_BoomAtImpact, m_GroundReflect, m_Homing, m_Piercing, m_Removable, m_IgnoreGround;
    public float m_ReflectCount;
    public FireType m_FireType;
    public float m_BulletAngleAccurency;
    public bool m_BeLaser;
    public float m_Phase1;

    public ZombieBulletModel Clone()
    {
        var copy = (ZombieBulletModel)MemberwiseClone();
        copy.Normalize();
        return copy;
    }

    public void Normalize()
    {
        // Zero counts as not set, so a bullet meant to do no damage comes out of Clone with 100;
        // likewise a speed of 0 becomes 6.
        if (m_Dam <= 0) m_Dam = 100;
        if (m_BulletRange <= 0) m_BulletRange = 6;
        if (m_BulletSpeed <= 0) m_BulletSpeed = 6;
    }
}
