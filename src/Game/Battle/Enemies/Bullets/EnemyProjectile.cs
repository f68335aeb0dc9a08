using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>Something that an enemy has sent on its way.</summary>
public abstract class EnemyProjectile : Component
{
    public EnemyController? m_Owner;

    /// <summary>Takes it off the field at once, without harm to anyone.</summary>
    public virtual void ForceEnd()
    {
        if (IsLive) TrashMan.despawn(Object);
    }
}
