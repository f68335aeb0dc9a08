namespace Gildrun.Engine;

/// <summary>The default message centre. Hidden observers are called too; destroyed ones drop out by themselves.</summary>
public static class Messages
{
    static readonly MessageCentre<Message> s_Centre = new();

    internal static int Observers => s_Centre.Count;

    public static void Observe(object observer, string name, Action<Message> handler) => s_Centre.Add(name, handler, observer);

    public static void Observe(object observer, string name, Action handler) => s_Centre.Add(name, _ => handler(), observer);

    /// <summary>Removes the observer for every name.</summary>
    public static void Remove(object observer) => s_Centre.RemoveObserver(observer);

    /// <summary>Calls every handler of the name before it returns.</summary>
    public static void Post(string name, object? sender = null, IReadOnlyDictionary<string, object?>? table = null) =>
        s_Centre.Post(name, new Message(name, sender, table));

    [OnReset]
    static void Reset() => s_Centre.Clear();
}
