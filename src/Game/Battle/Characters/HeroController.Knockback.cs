using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

// Being thrown back: he cannot be steered meanwhile, and nothing hurts him until a little after.
public sealed partial class HeroController
{
    const float SafeAfterKnockback = 0.5f;
    const float KnockbackLift = 0.5f;

    /// <param name="keepsDirection">Otherwise he is thrown sideways and a little up the screen, wherever the blow points.</param>
    public void DoKnockBack(float force, Vector2 direction, bool keepsDirection = true)
    {
        if (IS_KNOCKING_BACK || IsDead) return;

        DoIdle();
        IS_KNOCKING_BACK = true;
        CAN_HITTED = false;
        KnockbackStart = Position;

        // As one step's force on a body of mass 1: his own is great only to withstand crowds.
        var speed = direction.Normalized() * Tuning.CF_KNOCKBACK_FORCE * force * Clock.PhysicsStep;
        if (!keepsDirection) speed.Y = MathF.Abs(speed.X) * KnockbackLift;
        m_RigidBody.Velocity = speed.Limited(m_MaxKnockbackSpeed);

        After(nameof(DoEndKnockback), WeaponConstants.TIME_KNOCK_BACK, DoEndKnockback);
        CancelCalls(nameof(SetCanHitted));
        After(nameof(SetCanHitted), SafeAfterKnockback, SetCanHitted);
    }

    public void DoEndKnockback()
    {
        if (!IS_KNOCKING_BACK) return;

        CancelCalls(nameof(DoEndKnockback));
        IS_KNOCKING_BACK = false;
        m_RigidBody.Velocity = Vector2.Zero;
    }

    public void SetCanHitted() => CAN_HITTED = true;
}
