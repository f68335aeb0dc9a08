/*
 * Moves the hero by the controls and gives the meadow's arrows their start and goal. The meadow
 * calls Aim once for each arrow that it spawns, so several calls can fall into one frame.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Goes where he is steered and points his crossbow at the nearest enemy. Nothing hurts him.</summary>
public sealed class MeadowHero : Component
{
    const float Speed = 3;
    const float Sight = 7;
    const int PoseTrack = 1;
    const int AttackTrack = 2;

    [Child] Body m_Body = null!;
    [Child] Figure m_Figure = null!;

    bool m_Runs;
    int m_LastShotFrame;

    public Vector2 DrawnPosition => m_Body.DrawnPosition;
    public Vector2 Muzzle => Position + new Vector2(0, 0.5f);

    /// <summary>Takes a shot, and answers where it should go.</summary>
    public Vector2 Aim(bool scatter)
    {
        // Scattered arrows leave before the frame is noted, so they neither turn the hero nor make
        // a sound.
        if (scatter) return Muzzle + Dice.Direction;

        // Where no enemy is in sight, he shoots straight ahead, the way he faces.
        var target = Muzzle + (m_Figure.FacesLeft ? -Vector2.UnitX : Vector2.UnitX);
        foreach (var enemy in Physics.OverlapCircle(Position, Sight, Layer.Enemy, most: 1)) target = enemy.Position + new Vector2(0, 0.3f);
        // A second aimed arrow of the same frame gets its target, but the animation and the sound
        // aren't started again.
        if (m_LastShotFrame == Clock.Frame) return target;

        m_LastShotFrame = Clock.Frame;
        m_Figure.FacesLeft = target.X < Position.X;
        m_Figure.PlaceBone("aim_target", target);
        m_Figure.Play("attack_gun1", track: AttackTrack);
        SoundConfig.getInstance().PlaySoundCrossbow();
        return target;
    }

    protected override void OnStart() => m_Figure.Play("pose_gun1", track: PoseTrack);

    protected override void OnPhysicsStep()
    {
        m_Body.Velocity = Controls.Axis * Speed;
        // Goes on only when he starts or stops, as Play in each step would begin the loop anew.
        if (m_Runs == (Controls.Axis != Vector2.Zero)) return;
        m_Runs = !m_Runs;
        m_Figure.Play(m_Runs ? "run" : "idle", loop: true);
    }
}
