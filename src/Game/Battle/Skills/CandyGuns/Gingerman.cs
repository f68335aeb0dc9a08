/*
 * RollIn stores a velocity and an end time and loops the roll clip; the clip now playing is the
 * only record that he is rolling. While it plays, Pace answers the stored velocity instead of the
 * base's. OnFrame, once the time is up, and a collision with anything but another summon both call
 * StandUp, which ends the roll by changing the clip.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>A gingerbread man: he rolls in until he bumps into something, and punches while his time and health last.</summary>
public sealed class Gingerman : WalkingSummon
{
    const string RollClip = "roll";
    const string AttackClip = "attack";

    [Child] PetDmgBox m_DmgBox = null!;

    Vector2 m_Roll;
    float m_RollEndsAt;

    public bool IsRolling => m_Figure.Current().Name == RollClip;

    protected override PetDmgBox StrikeBox => m_DmgBox;

    protected override Vector2 Pace => IsRolling ? m_Roll : base.Pace;

    public void RollIn(float seconds, Vector2 direction, float speed)
    {
        Appear(direction);
        m_Roll = direction * speed;
        m_RollEndsAt = Clock.Time + seconds;
        m_Figure.Play(RollClip, loop: true, blend: 0);
    }

    protected override string NextStrike() => AttackClip;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Clock.Time >= m_RollEndsAt) StandUp();
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        if (collision.Other.Get<Summon>() is null) StandUp();
    }

    protected override IEnumerable<string> Check() => base.Check().Concat(m_Figure.Lacks(RollClip, AttackClip));

    void StandUp()
    {
        // Both callers may come again after the roll, OnFrame on every later frame; the check
        // keeps them from cutting off a walk or a punch.
        if (IsRolling) m_Figure.Play(m_AppearClip, blend: 0);
    }
}
