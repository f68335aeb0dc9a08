using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>Calls in the drops that lie within the hero's reach. One search for them all, so that they need not look for him.</summary>
public sealed class DropMagnet : Component
{
    /// <summary>Where drops fly to; nowhere while the hero is dead.</summary>
    public static Vector2? Collector => InGameManager.Hero is { IsDead: false } hero ? hero.m_HitBox.Position : null;

    protected override void OnPhysicsStep()
    {
        // Behind the loading screen a chest or a level-up would be lost: the run's queue takes nothing yet.
        if (InGameManager.Hero is not { IsDead: false } hero || InGameManager.Battle is { m_IsStartMission: false }) return;
        foreach (var found in Physics.OverlapCircle(hero.m_HitBox.Position, hero.m_CurrentRangeMagnet, Layer.HeroWall))
            found.Get<ItemDropController>()?.DoStartCollected();
    }
}
