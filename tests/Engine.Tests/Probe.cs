namespace Gildrun.Tests;

/// <summary>Writes down the hooks that it gets.</summary>
public class Probe : Component
{
    public List<string> Heard = [];

    public Action<string>? Hooked { get; set; }

    public static Probe Make(string name = "Probe", SceneObject? parent = null) => new SceneObject(name, parent).Add<Probe>();

    /// <summary>What was heard since the last asking.</summary>
    public string Take()
    {
        string heard = string.Join(' ', Heard);
        Heard.Clear();
        return heard;
    }

    protected override void OnCreate() => Hear("create");
    protected override void OnEnable() => Hear("enable");
    protected override void OnStart() => Hear("start");
    protected override void OnPhysicsStep() => Hear("physics");
    protected override void OnFrame() => Hear("frame");
    protected override void OnLateFrame() => Hear("late");
    protected override void OnDisable() => Hear("disable");
    protected override void OnDestroy() => Hear("destroy");

    void Hear(string hook)
    {
        Heard.Add(hook);
        Hooked?.Invoke(hook);
    }
}
