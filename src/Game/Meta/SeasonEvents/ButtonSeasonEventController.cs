namespace Gildrun.Meta.SeasonEvents;

/// <summary>Has the festival's door say its name.</summary>
public sealed class ButtonSeasonEventController : Component
{
    [Child("Caption")] Label m_LbEventName = null!;

    public void UpdateName()
    {
        if (SeasonEventUtils.GetSeasonEventConfigModel() is { } season)
            m_LbEventName.SetTerm($"SeasonEvent/season_event_spin_title_{season._EventName}");
    }
}
