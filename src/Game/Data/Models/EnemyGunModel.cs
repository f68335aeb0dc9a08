/*
 * Describes one enemy gun as plain settings; without other values it fires one bullet per shot at
 * the player, with speed 10 and range 10.
 */
namespace Gildrun.Data;

/// <summary>An enemy's gun: the pattern that it fires and how its bullets fly.</summary>
public sealed class EnemyGunModel
{
    public string m_NameCode = "";
    public FireType m_FireType;
    public bool m_AimAtPlayer = true;
    public float m_DefaultAimAngle;
    public int m_BulletsPerShot = 1;
    public float m_BulletDeltaTime;
    public float m_BulletAngleAccurency;
    public float m_BulletSpeed = 10;
    public float m_BulletDeltaAngle;
    public float m_Phase1;
    public float m_KnockBack;
    public float m_BulletAccelerate;
    public float m_BulletGravityScale;
    public float m_AngleVelocity;
    public bool m_BoomAtImpact, m_GroundReflect, m_Homing, m_Piercing, m_Removable, m_IgnoreGround;
    public float m_ReflectCount;
    public int m_BatchCount;
    public float m_BatchDelay;
    public bool m_BeLazer;
    public bool m_IsFreeze;
    public float m_Range = 10;
    public string? m_BulletPrefab;

    /// <summary>
    /// The copy is shallow, which is enough for numbers, flags and strings, since a string cannot
    /// change; a list added as a field would be shared by both guns.
    /// </summary>
    public EnemyGunModel Clone() => (EnemyGunModel)MemberwiseClone();
}
