using System.Numerics;

namespace Gildrun.Battle.Enemies;

// Straight, curving, quickening, falling, homing, bouncing or coming back.
public partial class E_BulletController
{
    const Layer Scenery = Layer.Ground | Layer.PhysicsObject;
    const float SqrCatchDistance = 0.5f;
    const float MirrorLookBack = 1, MirrorReach = 3;

    /// <summary>The planks of a fence overlap: those that a boomerang grazes as it turns are still its first wall.</summary>
    const float TurningSeconds = 0.2f;

    /// <summary>The lowest speed of a bullet that quickens or slows.</summary>
    public float MinSpeed = 4;

    /// <summary>The degrees a second by which it turns when it homes, in steps of <see cref="m_DeltaTimeHoming"/>.</summary>
    public float m_Angle = 60;

    public float m_DeltaTimeHoming = 0.1f;

    /// <summary>It turns back at the first wall, and ends in its shooter's hand or at the next wall.</summary>
    public bool m_BoomerangBullet;

    /// <summary>It holds still.</summary>
    public bool m_CancelUpdate;

    public SceneObject? m_TargetMove;

    bool m_ReturnSequence;
    float m_TimeHoming, m_AgeAtTurn;

    /// <summary>The seconds for which it has been quickening; unlike its age, they can begin anew.</summary>
    float timeCount;
    int m_ReflectCount;

    /// <summary>The greatest turn of one re-aim.</summary>
    public float HomingStep => m_Angle * m_DeltaTimeHoming;

    float Speed => m_BulletData.m_BulletAccelerate == 0
        ? GetBulletSpeed()
        : MathF.Max(MinSpeed, GetBulletSpeed() + m_BulletData.m_BulletAccelerate * timeCount * timeCount / 2);

    /// <summary>Flies on in a direction.</summary>
    public void Head(Vector2 direction)
    {
        m_MoveDirect = direction;
        m_Rigibody.Velocity = m_BulletData.m_BeLaser ? Vector2.Zero : direction * Speed;
        FaceCourse();
    }

    /// <summary>Turns toward a point by no more than one homing step.</summary>
    public void SteerToward(Vector2 point)
    {
        float turn = Maths.DeltaAngle(m_MoveDirect.Angle(), (point - Position).Angle());
        Head(m_MoveDirect.Rotated(Math.Clamp(turn, -HomingStep, HomingStep)));
    }

    /// <summary>A started bullet waits, unseen and harmless, for some frames: the first of a volley for the last.</summary>
    public void SetFrameWait(int frameWait) => Run(IDeploy(frameWait));

    /// <summary>One physics step of its flight.</summary>
    protected virtual void Fly()
    {
        var data = m_BulletData;
        if (m_CancelUpdate) m_Rigibody.Velocity = Vector2.Zero;
        else if (data.m_BulletGravityScale > 0) FollowFall();
        else if (m_ReturnSequence) FlyBack();
        else if (m_TargetMove != null) Home(m_TargetMove.Position);
        else if (data.m_AngleVelocity != 0 && !data.m_Homing) Head(m_MoveDirect.Rotated(data.m_AngleVelocity * Clock.PhysicsStep));
        else m_Rigibody.Velocity = data.m_BeLaser ? Vector2.Zero : m_MoveDirect * Speed;
    }

    /// <summary>One physics step of homing: it turns whenever the time between two turns is over.</summary>
    protected void Home(Vector2 point)
    {
        m_TimeHoming -= Clock.PhysicsStep;
        if (m_TimeHoming > Clock.PhysicsStep / 2) return;
        m_TimeHoming = m_DeltaTimeHoming;
        SteerToward(point);
    }

    /// <summary>It has flown into something solid that it does not ignore.</summary>
    protected virtual void MeetWall()
    {
        bool mayReflect = m_BulletData.m_GroundReflect && m_ReflectCount <= m_BulletData.m_ReflectCount - 1;
        if (m_BoomerangBullet) TurnBackOrBurst();
        else if (!mayReflect || !DoReflectWithGround()) DoBoomWithGround();
    }

    IEnumerator<Wait> IDeploy(int frames)
    {
        SetDeployed(false);
        for (int i = 0; i < frames; i++) yield return Wait.NextFrame;
        SetDeployed(true);
    }

    void SetDeployed(bool deployed)
    {
        m_Rigibody.Simulated = deployed;
        m_BulletSprite?.SetActive(deployed);
    }

    void ResetFlight()
    {
        m_TargetMove = null;
        m_ReturnSequence = m_CancelUpdate = false;
        m_TimeHoming = m_DeltaTimeHoming;
        RestartCounts();
    }

    void RestartCounts()
    {
        timeCount = 0;
        m_ReflectCount = 0;
    }

    void Launch()
    {
        float spread = m_BulletData.m_BulletAngleAccurency;
        m_Rigibody.GravityScale = m_BulletData.m_BulletGravityScale;
        Head(spread > 1 ? m_MoveDirect.Rotated(Dice.Range(-spread / 2, spread / 2)) : m_MoveDirect);
    }

    // Art with a face or a fuse stays upright.
    void FaceCourse() => Object.Rotation = m_BulletSprite?.Effect is { Faces: false } ? 0 : m_MoveDirect.Angle();

    void FollowFall()
    {
        m_MoveDirect = m_Rigibody.Velocity.Normalized();
        FaceCourse();
    }

    void TurnBackOrBurst()
    {
        if (!m_ReturnSequence) m_AgeAtTurn = m_Age;
        m_ReturnSequence = true;
        if (m_Age - m_AgeAtTurn > TurningSeconds) DoBoomWithGround();
    }

    void FlyBack()
    {
        if (m_Owner is not { IsLive: true } shooter || Vector2.DistanceSquared(shooter.Middle, Position) <= SqrCatchDistance) EndMove();
        else Head((shooter.Middle - Position).Normalized());
    }

    bool DoReflectWithGround()
    {
        float radius = m_Collider.Bounds.Width / 2;
        var from = Position - m_MoveDirect * MirrorLookBack;
        if (Physics.CircleCast(from, radius, m_MoveDirect, MirrorReach, Scenery, triggers: false) is not { } hit) return false;

        m_ReflectCount++;
        Head(Vector2.Reflect(m_MoveDirect, hit.Normal));
        return true;
    }
}
