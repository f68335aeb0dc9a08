namespace Gildrun.Engine;

/// <summary>
/// The components that wait for one hook, in the order they came. Those that are gone drop out when the list is next walked.
/// </summary>
sealed class HookList(Hook hook)
{
    public static readonly HookList PhysicsStep = new(Hook.PhysicsStep);
    public static readonly HookList Frame = new(Hook.Frame);
    public static readonly HookList LateFrame = new(Hook.LateFrame);

    static readonly HookList s_Start = new(Hook.Start);
    static readonly HookList[] s_All = [s_Start, PhysicsStep, Frame, LateFrame];

    readonly List<Component> m_Components = [];

    public static void Enlist(Component component, Hook hooks)
    {
        foreach (var list in s_All) list.Take(component, hooks);
    }

    /// <summary>Runs the first-frame hooks that are due, those of objects made by them too.</summary>
    public static void StartNewcomers()
    {
        var waiting = s_Start.m_Components;
        for (int index = 0; index < waiting.Count; index++)
        {
            var component = waiting[index];
            component.Listed &= ~Hook.Start;
            if (component.IsLive) component.Start();
        }
        waiting.Clear();
    }

    public void Run()
    {
        StartNewcomers();
        int count = m_Components.Count;
        int kept = 0;
        for (int index = 0; index < count; index++)
        {
            var component = m_Components[index];
            if (!component.IsLive)
            {
                component.Listed &= ~hook;
                continue;
            }
            m_Components[kept++] = component;
            component.Call(hook);
        }
        m_Components.RemoveRange(kept, count - kept);
    }

    void Take(Component component, Hook hooks)
    {
        if ((hooks & ~component.Listed & hook) == 0) return;
        component.Listed |= hook;
        m_Components.Add(component);
    }

    [OnReset]
    static void Reset()
    {
        foreach (var list in s_All) list.m_Components.Clear();
    }
}
