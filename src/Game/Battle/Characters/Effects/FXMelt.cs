/*
 * Stands at the given place in an idle loop with no time limit of its own; only EndEffect starts
 * the melt, which hides the object when done.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>A pale double of the hero that stands where he was, until it melts into the ground.</summary>
public sealed class FXMelt : Component
{
    const float MeltsIn = 0.4f;

    static readonly Vector2 s_Puddle = new(1.4f, 0);

    [Child] public Figure m_SkeletonAnim = null!;
    [Child] public ZombieTargetAttack m_ZombieTargetAttack = null!;

    public void StartFX(Vector2 startPos, MoveDirect direct)
    {
        // A melt still under way would go on flattening the figure just set up.
        Tween.KillAll(m_SkeletonAnim.Object);
        Position = startPos;
        // A finished melt leaves it at zero height.
        m_SkeletonAnim.Object.LocalScale = Vector2.One;
        m_SkeletonAnim.FacesLeft = direct == MoveDirect.Left;
        Object.Show();
        m_SkeletonAnim.Rest();
        m_SkeletonAnim.Play(HeroAnimUtils.IDLE_ANIM, loop: true);
    }

    public void EndEffect() => m_SkeletonAnim.Object.ScaleTo(s_Puddle, MeltsIn).Then(Object.Hide);
}
