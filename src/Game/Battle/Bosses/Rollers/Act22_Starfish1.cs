using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>A starfish that lies down and whirls: on the spot with a beam for each arm, or from wall to wall.</summary>
public sealed class Act22_Starfish1 : BossController
{
    /// <summary>The turns a second of its picture, in the roll and on the spot.</summary>
    public float m_RotateSpeed = 150, m_RotateATKSpeed = 30;

    public float m_RollingRange = 60, m_PunchSpeedModifier = 2.5f, m_CircularShootDuration = 5;

    [Child] StarfishBeams m_Beams = null!;

    Vector2 m_StandingMiddle;

    public override string GetAnimMove() => GetAnimIdle();

    /// <summary>It turns about the spot where it stood, so its body has to come down to there too.</summary>
    public void LieDown() => PlaceBody(Vector2.Zero);

    public void Turn(float turnsPerSecond) => m_AnimationHolder.LocalRotation += turnsPerSecond * 360 * Clock.Delta;

    public void GetUp()
    {
        m_AnimationHolder.LocalRotation = 0;
        PlaceBody(m_StandingMiddle);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_StandingMiddle = m_HitBox.LocalPosition;
    }

    protected override BossRotation BuildRotation()
    {
        var roll = new StarfishRollBehavior(this, "dive_loop", m_PunchSpeedModifier, m_RotateSpeed) { rangePunching = m_RollingRange };
        var spin = new StarfishCircularShoot(this, "skill2", m_CircularShootDuration, m_RotateATKSpeed, m_Beams);
        var idle = new IdleBehavior(this);
        return new()
        {
            Opening = idle.For(1),
            Move = new MovingBehavior(this).For(0.8f),
            Attacks = [spin, spin, roll],
            Rest = idle.For(0.2f, 0.8f),
            RestsOnlyAfter = roll,
        };
    }

    void PlaceBody(Vector2 middle)
    {
        m_HitBox.LocalPosition = middle;
        m_Collider.Offset = middle;
    }
}
