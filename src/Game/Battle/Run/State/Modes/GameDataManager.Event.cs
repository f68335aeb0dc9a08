using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// A battle of the season's festival.
public sealed partial class GameDataManager
{
    const int LastFestivalMap = 200;

    public string m_EventName = "";
    public EventDifficult m_EventDifficult;
    public float m_EventAttackBonus;
    public SeasonEventConfigModel? m_SeasonEventDataConfig;
    public bool m_SeasonEventAvailable;

    /// <summary>An event's own world, and not a map of the festival.</summary>
    public bool IsDungeon => m_GameMode == GameMode.Event && m_CurWorld > LastFestivalMap;

    public void SetupEventMode(EventDifficult eventDifficult)
    {
        m_GameMode = GameMode.Event;
        m_EventDifficult = eventDifficult;
    }
}
