using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Field;

/// <summary>Drags at a hero who has come too near, and closes some seconds after that.</summary>
public sealed class BlackholeTrap : AnimatedTrap
{
    /// <summary>World units a second; less than a hero walks, so that he can fight his way out.</summary>
    public float Pull = 1.2f;

    protected override void Spring(HeroController hero) => After(nameof(PlayAnimDie), Tuning.CF_DURATION_TRAP_BLACKHOLE, PlayAnimDie);

    protected override void OnTriggerStay(Collider other)
    {
        if (IS_ACTIVE && Victims.HeroOf(other) is { IsDead: false } hero)
            hero.Position = Maths.MoveTowards(hero.Position, Position, Pull * Clock.PhysicsStep);
    }
}
