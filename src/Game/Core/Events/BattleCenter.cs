namespace Gildrun.Core;

/// <summary>Calls the handlers of a name in the order they were added. A handler that fails ends the post and reaches the poster.</summary>
public abstract class BattleCenter<TPayload>
{
    readonly MessageCentre<TPayload> m_Handlers = new();

    /// <summary>Added twice is called twice. The method of a component drops out when that is destroyed.</summary>
    public void AddObserver(string name, Action<TPayload> handler)
    {
        if (string.IsNullOrEmpty(name)) SimpleLog.Log("Null name specified for notification in AddObserver.");
        else m_Handlers.Add(name, handler);
    }

    /// <summary>Removes the handler's latest registration.</summary>
    public void RemoveObserver(string name, Action<TPayload> handler)
    {
        if (!string.IsNullOrEmpty(name)) m_Handlers.Remove(name, handler);
    }

    public void PostNotification(string name, TPayload payload) => m_Handlers.Post(name, payload);
}
