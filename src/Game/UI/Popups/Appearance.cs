namespace Gildrun.UI;

/// <summary>One showing of a popup, page or cell, by which a late answer tells whether anybody still waits for it.</summary>
public readonly struct Appearance
{
    readonly AppearanceCounter m_Counter;
    readonly int m_Number;

    public Appearance(Component screen)
    {
        m_Counter = screen.Object.GetOrAdd<AppearanceCounter>();
        m_Number = m_Counter.Ended;
    }

    /// <summary>It has closed since, even if it is open again by now.</summary>
    public bool IsOver => !m_Counter.IsLive || m_Counter.Ended != m_Number || IsLeaving;

    // The parts of a closed popup stay live while its picture leaves.
    bool IsLeaving => m_Counter.Object.GetInParent<PopupMotion>() is { IsLeaving: true };
}

/// <summary>Counts how often its object was hidden.</summary>
sealed class AppearanceCounter : Component
{
    internal int Ended { get; private set; }

    protected override void OnDisable() => Ended++;
}
