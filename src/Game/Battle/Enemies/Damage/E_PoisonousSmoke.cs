using System.Numerics;
using Gildrun.Core.Pools;

namespace Gildrun.Battle.Enemies.Damage;

/// <summary>A cloud or puddle that hurts the hero when he enters it, and twice a second while he stays.</summary>
public class E_PoisonousSmoke : Component
{
    public float m_Dam;

    /// <summary>Takes one from the pool and starts it.</summary>
    public static E_PoisonousSmoke? Leave(Template? template, Vector2 position, float dam, float seconds, float size = 1)
    {
        var cloud = TrashMan.spawn<E_PoisonousSmoke>(template, position);
        cloud?.SetDmg(dam);
        cloud?.StartPoison(seconds, size);
        return cloud;
    }

    public void SetDmg(float dmg) => m_Dam = dmg;

    public void StartPoison(float time, float size = 1)
    {
        Object.LocalScale = new Vector2(size);
        After(nameof(EndPoison), time, EndPoison);
    }

    public void EndPoison() => TrashMan.despawn(Object);
}
