using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Core;

/// <summary>
/// The pool: hands out hidden copies of a template and takes them back, without garbage.
/// Bins are found by their template's name, and end with the scene unless they persist.
/// </summary>
public static class TrashMan
{
    const float CullEvery = 10;

    /// <summary>Enemies by their class only: they stay on the field from one endless round to the next.</summary>
    static readonly string[] s_Fixtures = ["E_Fence", "E_LootBox", "E_EndlessBuffHolder"];

    static readonly Dictionary<string, TrashManRecycleBin> s_Bins = [];
    static bool s_Running;

    /// <summary>A copy, placed and then shown; null when its bin is at its limit. Without a bin the copy is a fresh one.</summary>
    public static SceneObject? spawn(Template? template, Vector2 position = default, float rotation = 0, SceneObject? parent = null)
    {
        if (template is null) return null;
        return recycleBinFor(template) is { } bin ? bin.Spawn(position, rotation, parent) : Fresh(template, position, rotation, parent);
    }

    /// <summary>Spawns, and answers a component of the copy.</summary>
    public static T? spawn<T>(Template? template, Vector2 position = default, float rotation = 0, SceneObject? parent = null)
        where T : class => spawn(template, position, rotation, parent)?.Get<T>();

    /// <summary>Spawns from the bin of that name, which must exist.</summary>
    public static SceneObject? spawn(string name, Vector2 position = default, float rotation = 0, SceneObject? parent = null)
    {
        if (recycleBinFor(name) is { } bin) return bin.Spawn(position, rotation, parent);

        Log.ErrorOnce($"Spawning {name}: no bin is set up for it");
        return null;
    }

    /// <summary>Returns a copy at once. Whatever is not out of a bin is destroyed, so also a copy that is returned twice.</summary>
    public static void despawn(SceneObject? spawned)
    {
        if (spawned != null && recycleBinFor(spawned.Template)?.Despawn(spawned) != true) spawned.Destroy();
    }

    /// <summary>Returns a copy after some game time, unless this life of it has ended by then.</summary>
    public static void despawnAfterDelay(SceneObject? spawned, float seconds)
    {
        if (spawned == null) return;

        if (recycleBinFor(spawned.Template)?.ReturnOf(spawned) is { } putBack) Later.Call(seconds, putBack, spawned);
        else if (spawned.Life == 0 || spawned.ActiveSelf) Later.Call(seconds, spawned.Destroy, spawned);
    }

    public static TrashManRecycleBin? recycleBinFor(string name) => s_Bins.GetValueOrDefault(name);

    public static TrashManRecycleBin? recycleBinFor(Template? template) => template is null ? null : recycleBinFor(template.Name);

    /// <summary>Whether no bin has that name yet.</summary>
    public static bool checkBeforeManageRecycleBin(string name) => !s_Bins.ContainsKey(name);

    /// <summary>Takes a bin in and fills it; a second bin for a name is ignored.</summary>
    public static void manageRecycleBin(TrashManRecycleBin bin)
    {
        if (!s_Bins.TryAdd(bin.prefab.Name, bin)) return;

        Start();
        bin.Initialize();
    }

    /// <summary>Copies that are out stay, and are destroyed when they are returned.</summary>
    public static void removeRecycleBin(TrashManRecycleBin bin, bool destroyAll = true)
    {
        if (recycleBinFor(bin.prefab) != bin) return;

        s_Bins.Remove(bin.prefab.Name);
        bin.Clear(destroyAll);
    }

    /// <summary>Removes the bins whose copies carry a component of that class, or of one derived from it.</summary>
    public static void RemoveRecycleBinOfComponentType(string typeName) => RemoveBins(bin => Carries(bin, typeName));

    public static void RemoveEnemyControllerRecycleBin() =>
        RemoveBins(bin => Carries(bin, nameof(EnemyController)) && !s_Fixtures.Any(fixture => Carries(bin, fixture)));

    static SceneObject Fresh(Template template, Vector2 position, float rotation, SceneObject? parent)
    {
        SimpleLog.LogWarning(template.Name, "has no bin, so a fresh copy is made");
        return template.Instantiate(parent, made => (made.Position, made.Rotation) = (position, rotation));
    }

    static bool Carries(TrashManRecycleBin bin, string typeName) =>
        bin.Sample is { } sample && sample.Components.Any(component => IsCalled(component.GetType(), typeName));

    static bool IsCalled(Type? type, string name) => type is not null && (type.Name == name || IsCalled(type.BaseType, name));

    static void RemoveBins(Func<TrashManRecycleBin, bool> meant)
    {
        foreach (var bin in s_Bins.Values.Where(meant).ToArray()) removeRecycleBin(bin);
    }

    static void Start()
    {
        if (s_Running) return;
        s_Running = true;

        Scenes.Unloaded += OnSceneUnloaded;
        Later.Call(CullEvery, Cull);
    }

    static void Cull()
    {
        foreach (var bin in s_Bins.Values) bin.CullExcessObjects();
        Later.Call(CullEvery, Cull);
    }

    static void OnSceneUnloaded(string scene)
    {
        RemoveBins(bin => !bin.persistBetweenScenes);
        foreach (var bin in s_Bins.Values) bin.ForgetDestroyed();
    }

    [OnReset]
    static void Reset()
    {
        s_Bins.Clear();
        s_Running = false;
    }
}
