/*
 * Rewrites the caption with the event's title at each EVENT_LOCALIZE_CHANGE message, observed only
 * from OnEnable until OnDisable; UpdateName can also be called directly.
 */
using Gildrun.Core;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Has the festival's door say its name.</summary>
public sealed class ButtonSeasonEventController : Component
{
    [Child("Caption")] Label m_LbEventName = null!;

    public void UpdateName() => m_LbEventName.Text = SeasonEventUtils.GetWords("season_event_spin_title");

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateName);

    protected override void OnDisable() => Messages.Remove(this);
}
