namespace Gildrun.Engine;

/// <summary>Changes the scene, a template under Scenes/, between two frames. Only persistent objects outlive the old one.</summary>
public static class Scenes
{
    static Request? s_Asked;

    /// <summary>Told the old scene's name when all its hooks have finished and nothing of the new one exists.</summary>
    public static event Action<string>? Unloaded;

    /// <summary>Told the new scene's name when its objects are created and enabled.</summary>
    public static event Action<string>? Loaded;

    /// <summary>The name of the scene that is open; empty before the first.</summary>
    public static string Current { get; private set; } = "";

    /// <summary>The root object of the scene that is open.</summary>
    public static SceneObject? Root { get; private set; }

    public static bool IsChanging => s_Asked is not null;

    /// <summary>
    /// Asks for a scene. The old one lives until <paramref name="ready"/> has ended. <paramref name="done"/> follows the new first-frame
    /// hooks; it is told false when the name is unknown or a later request took this one's place.
    /// </summary>
    public static void Load(string name, Action<bool>? done = null, Task? ready = null)
    {
        if (Template.Load(PathOf(name)) is not { } template)
        {
            Answer(done, false);
            return;
        }
        var overtaken = s_Asked;
        s_Asked = new Request(name, template, done, ready);
        Answer(overtaken?.Done, false);
    }

    /// <summary>Reads a scene and answers its art. Any thread may, as long as no other uses templates meanwhile.</summary>
    internal static Sheet[] ReadAhead(string name)
    {
        Template.Find(PathOf(name))?.Prepare();
        return Assets.UnpackWhatWasRead();
    }

    internal static void ChangeIfAsked()
    {
        if (s_Asked is not { Ready: null or { IsCompleted: true } } request) return;
        s_Asked = null;

        SceneObject.DestroyRoots(root => !root.Persistent);
        if (Current != "") Leave();

        // Whatever stood still in the old scene, the new one begins at full speed.
        Clock.Scale = 1;
        Current = request.Name;
        Root = request.Template.Instantiate();
        Log.Guard($"Entering the scene {Current}", Loaded, Current);
        HookList.StartNewcomers();
        Answer(request.Done, true);
    }

    static void Leave()
    {
        Log.Guard($"Leaving the scene {Current}", Unloaded, Current);
        Assets.TurnPage();
    }

    static string PathOf(string name) => $"Scenes/{name}";

    static void Answer(Action<bool>? done, bool loaded) => Log.Guard("Finishing a scene change", done, loaded);

    [OnReset]
    static void Reset()
    {
        s_Asked = null;
        Current = "";
        Root = null;
        Unloaded = null;
        Loaded = null;
    }

    sealed record Request(string Name, Template Template, Action<bool>? Done, Task? Ready);
}
