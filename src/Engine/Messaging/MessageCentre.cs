namespace Gildrun.Engine;

/// <summary>
/// Calls the handlers of a name in the order they were added. A handler that fails stops the post, and the poster gets the failure.
/// </summary>
public sealed class MessageCentre<T>
{
    // Adding and removing replace the array, so that a post in progress walks what was there when it began.
    readonly Dictionary<string, Registration[]> m_ByName = [];

    internal int Count => m_ByName.Values.Sum(registrations => registrations.Count(known => known.Stands));

    /// <summary>Added twice is called twice. An observer that is a destroyed object or component is no longer called.</summary>
    public void Add(string name, Action<T> handler, object? observer = null) =>
        m_ByName[name] = [.. Of(name).Where(registration => registration.Stands), new Registration(handler, observer ?? handler.Target)];

    /// <summary>Removes the latest registration of a handler.</summary>
    public void Remove(string name, Action<T> handler) => Drop(name, Array.FindLast(Of(name), known => known.Handler == handler));

    /// <summary>Removes all registrations of an observer, under every name.</summary>
    public void RemoveObserver(object observer)
    {
        foreach (var (name, registrations) in m_ByName.ToArray())
            foreach (var known in registrations)
                if (ReferenceEquals(known.Observer, observer)) Drop(name, known);
    }

    public void Post(string name, T message)
    {
        foreach (var registration in Of(name))
            if (registration.Stands) registration.Handler(message);
    }

    public void Clear()
    {
        foreach (var registration in m_ByName.Values.SelectMany(registrations => registrations)) registration.Removed = true;
        m_ByName.Clear();
    }

    Registration[] Of(string name) => m_ByName.GetValueOrDefault(name, []);

    void Drop(string name, Registration? registration)
    {
        if (registration is null) return;
        registration.Removed = true;
        m_ByName[name] = Array.FindAll(Of(name), static known => known.Stands);
    }

    sealed class Registration(Action<T> handler, object? observer)
    {
        public Action<T> Handler { get; } = handler;
        public object? Observer { get; } = observer;
        public bool Removed { get; set; }
        public bool Stands => !Removed && Observer is not Entity { IsDestroyed: true };
    }
}
