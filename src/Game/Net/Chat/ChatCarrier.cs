namespace Gildrun.Net;

/// <summary>
/// Carries the chat's events to a server and its replies back. It reconnects by itself, and calls back at the start of a frame,
/// never once it is closed.
/// </summary>
public abstract class ChatCarrier
{
    /// <summary>On every connect, also after a break.</summary>
    public Action? Connected { get; set; }

    /// <summary>A reply's name and its argument as JSON.</summary>
    public Action<string, string>? Replied { get; set; }

    /// <summary>Whether an event can go out now.</summary>
    public abstract bool IsOpen { get; }

    public abstract void Open();

    public abstract void Close();

    /// <param name="argument">JSON, or null for an event without an argument.</param>
    public abstract void Emit(string name, string? argument);

    /// <summary>Called once a frame.</summary>
    public virtual void Step() { }
}
