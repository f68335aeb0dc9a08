/*
 * A shot with two lives, told apart by whether its damage collider is active. StartMove puts the
 * fire out and sends it spinning; when its time is up, Burst stops it, lights the fire and gives
 * it a second time to live.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>Flies harmlessly to its end, and burns there: whoever stands in the fire is hurt again and again.</summary>
public sealed class PetTorchBullet : PetProjectileController
{
    const float DegreesASecond = 360;

    public float m_BurningTime = 3;

    [Child] SceneObject m_Look = null!;
    [Child] Collider m_DmgCollider = null!;

    public bool m_IsBurning => m_DmgCollider.Object.ActiveSelf;

    public override void StartMove(Vector2 direction, float speed)
    {
        // Clears the burning state first, since OnTimeUp would otherwise end the shot without a
        // burst.
        ShowFire(false);
        base.StartMove(direction, speed);
        m_Rigidbody.Spin = DegreesASecond;
    }

    /// <summary>Burns where it is, without a flight.</summary>
    public void StartMove_BurstImmediately()
    {
        StartMove(Vector2.Zero, speed: 0);
        Burst();
    }

    protected override bool StrikesOnlyAtItsEnd => true;

    protected override void OnTimeUp()
    {
        // Called twice in a full life: after the flight it bursts, after the burning it ends.
        if (m_IsBurning) End();
        else Burst();
    }

    void Burst()
    {
        SoundConfig.getInstance().PlaySoundTorchImpact();
        SpawnImpactFX();
        m_Rigidbody.Velocity = Vector2.Zero;
        m_Rigidbody.Spin = 0;
        Object.Rotation = 0;
        ShowFire(true);
        LiveFor(m_BurningTime);
    }

    void ShowFire(bool burns)
    {
        m_Look.SetActive(!burns);
        m_DmgCollider.SetActive(burns);
    }
}
