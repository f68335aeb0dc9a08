using System.Numerics;

namespace Gildrun.Core;

/// <summary>The copies of one template: those that wait, hidden, and those that are out.</summary>
public sealed class TrashManRecycleBin(Template prefab)
{
    readonly Stack<Copy> m_Waiting = [];
    readonly Dictionary<SceneObject, Copy> m_Out = [];
    float m_TimeOfLastCull = float.MinValue;

    public event Action<SceneObject>? onSpawnedEvent;
    public event Action<SceneObject>? onDespawnedEvent;

    public Template prefab { get; } = prefab;
    public int instancesToPreallocate { get; init; } = 5;
    public int instancesToAllocateIfEmpty { get; init; } = 1;

    /// <summary>Whether no more than <see cref="hardLimit"/> copies may be out at once.</summary>
    public bool imposeHardLimit { get; init; }
    public int hardLimit { get; init; } = 5;

    /// <summary>Whether waiting copies beyond <see cref="instancesToMaintainInPool"/> are destroyed, half of them at a time.</summary>
    public bool cullExcessPrefabs { get; init; }
    public int instancesToMaintainInPool { get; init; } = 5;
    public float cullInterval { get; init; } = 10;

    /// <summary>Whether a copy returns by itself when its particles have run.</summary>
    public bool automaticallyRecycleParticleSystems { get; init; }

    public bool persistBetweenScenes { get; init; }

    public int WaitingCount => m_Waiting.Count;

    /// <summary>Any one copy, to read what the template gives them all.</summary>
    public SceneObject? Sample =>
        m_Waiting.Concat(m_Out.Values).Select(copy => copy.Object).FirstOrDefault(copy => !copy.IsDestroyed);

    internal void Initialize() => Allocate(instancesToPreallocate);

    internal SceneObject? Spawn(Vector2 position, float rotation, SceneObject? parent)
    {
        if (IsAtLimit() || Take() is not { } copy) return null;

        var spawned = copy.Object;
        m_Out[spawned] = copy;
        spawned.Persistent = false;
        spawned.SetParent(parent, keepPlace: false);
        spawned.Position = position;
        spawned.Rotation = rotation;

        // Before it is shown, since its enable hook may already end this life.
        if (automaticallyRecycleParticleSystems) ReturnAfterParticles(copy);
        onSpawnedEvent?.Invoke(spawned);
        spawned.Show();
        return spawned;
    }

    /// <summary>Takes a copy back; false when the object is not out of this bin.</summary>
    internal bool Despawn(SceneObject spawned)
    {
        if (!m_Out.ContainsKey(spawned)) return false;

        // Its disable hook may return it once more; whichever call ends first puts it back.
        spawned.Retire();
        if (!m_Out.Remove(spawned, out var copy)) return true;

        Store(copy);
        onDespawnedEvent?.Invoke(spawned);
        return true;
    }

    /// <summary>The call that returns a copy that is out, made once for all its lives.</summary>
    internal Action? ReturnOf(SceneObject spawned) => m_Out.GetValueOrDefault(spawned).Return;

    internal void Clear(bool destroyWaiting)
    {
        m_Out.Clear();
        while (m_Waiting.TryPop(out var copy))
            if (destroyWaiting) copy.Object.Destroy();
    }

    internal void CullExcessObjects()
    {
        if (!cullExcessPrefabs || m_Waiting.Count <= instancesToMaintainInPool || Clock.Time <= m_TimeOfLastCull + cullInterval) return;

        m_TimeOfLastCull = Clock.Time;
        for (int kept = instancesToMaintainInPool; kept <= m_Waiting.Count && m_Waiting.TryPop(out var copy); kept++) copy.Object.Destroy();
    }

    /// <summary>Copies that were destroyed while they were out never come back, and must not count against the limit.</summary>
    internal void ForgetDestroyed()
    {
        foreach (var spawned in m_Out.Keys)
            if (spawned.IsDestroyed) m_Out.Remove(spawned);
    }

    bool IsAtLimit()
    {
        if (!imposeHardLimit || m_Out.Count < hardLimit) return false;
        ForgetDestroyed();
        return m_Out.Count >= hardLimit;
    }

    Copy? Take()
    {
        if (TakeWaiting() is { } copy) return copy;
        Allocate(instancesToAllocateIfEmpty);
        return TakeWaiting();
    }

    Copy? TakeWaiting()
    {
        while (m_Waiting.TryPop(out var copy))
            if (!copy.Object.IsDestroyed) return copy;
        return null;
    }

    void Allocate(int count)
    {
        if (imposeHardLimit) count = Math.Min(count, hardLimit - m_Waiting.Count);
        for (; count > 0; count--)
        {
            var made = prefab.Instantiate();
            made.Retire();
            Store(new Copy(made, () => TrashMan.despawn(made)));
        }
    }

    void Store(Copy copy)
    {
        copy.Object.Persistent = persistBetweenScenes;
        m_Waiting.Push(copy);
    }

    static void ReturnAfterParticles(Copy copy)
    {
        if (copy.Object.Get<Particles>() is { } effect) Later.Call(effect.Duration + effect.LongestLifetime, copy.Return, copy.Object);
        else SimpleLog.Log(copy.Object.Name, "should return when its particles have run, but has none");
    }

    readonly record struct Copy(SceneObject Object, Action Return);
}
