using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>One way to fight on the events' page, on the template <c>Shared/Events/EventCard</c>.</summary>
public abstract class EventCard : Component
{
    /// <summary>What a tutorial calls it; null when none speaks of it.</summary>
    public virtual DailyEventCategory? Category => null;

    /// <summary>Whether it stands on the page just now. One whose feature is closed stays away.</summary>
    public abstract bool IsOffered { get; }

    /// <summary>Fills it; called at each showing of the page.</summary>
    public abstract void UpdateUI();
}
