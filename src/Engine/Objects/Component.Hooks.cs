/*
 * Guards the hooks of a component with three flags, so that OnCreate runs once and OnEnable and
 * OnDisable alternate, beginning with OnEnable. Create must have succeeded before Refresh can
 * enable anything, and enabling puts the component on the hook lists.
 */
namespace Gildrun.Engine;

public abstract partial class Component
{
    bool m_Created;
    bool m_EnableWasTold;
    bool m_Started;

    internal ComponentKind Kind { get; set; } = null!;

    /// <summary>The hook lists that hold this component.</summary>
    internal Hook Listed { get; set; }

    internal void Create()
    {
        // On an inactive object the flag stays unset, so a later call can still create.
        if (m_Created || IsDestroyed || !Object.Active) return;
        m_Created = true;
        Call(Hook.Create);
    }

    /// <summary>Runs the enable or the disable hook if that is what the flags now ask for.</summary>
    internal void Refresh()
    {
        bool live = m_Created && Enabled && !IsDestroyed && Object.Active;
        if (live == m_EnableWasTold) return;

        // Set before the hook runs, so that a Refresh from inside it compares with the new state.
        m_EnableWasTold = live;
        if (live) Enlist();
        Call(live ? Hook.Enable : Hook.Disable);
    }

    internal void Start()
    {
        // Must precede Enlist, which would otherwise choose Start again.
        m_Started = true;
        Enlist();
        Call(Hook.Start);
    }

    internal void Bury()
    {
        if (m_Created) Call(Hook.Destroy);
    }

    internal void Call(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Frame: OnFrame(); break;
                case Hook.PhysicsStep: OnPhysicsStep(); break;
                case Hook.LateFrame: OnLateFrame(); break;
                case Hook.Create: OnCreate(); break;
                case Hook.Enable: OnEnable(); break;
                case Hook.Start: OnStart(); break;
                case Hook.Disable: OnDisable(); break;
                case Hook.Destroy: OnDestroy(); break;
            }
        }
        catch (Exception failure)
        {
            Log.Error($"On{hook} of {this}", failure);
        }
    }

    /// <summary>
    /// With Start and Frame in Kind.Hooks, the first listing is for Start alone, and Frame follows
    /// once Start has run.
    /// </summary>
    void Enlist() => HookList.Enlist(this, !m_Started && (Kind.Hooks & Hook.Start) != 0 ? Hook.Start : Kind.Hooks & ~Hook.Start);
}
