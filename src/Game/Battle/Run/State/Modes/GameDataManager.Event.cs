using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// A battle of the season's festival.
public sealed partial class GameDataManager
{
    const int LastFestivalMap = 200;

    /// <summary>The world of an event's own story.</summary>
    public const int EventStoryWorld = 333;

    public string m_EventName = "";
    public EventDifficult m_EventDifficult;
    public float m_EventAttackBonus;
    public SeasonEventConfigModel? m_SeasonEventDataConfig;
    public bool m_SeasonEventAvailable;

    /// <summary>The fallen leave the festival's tokens. Its boss days and defence battles pay at the end.</summary>
    public bool DropsTokens => Rules.HasTokens && m_GameplayType == PlayType.Standard;

    public bool IsEventStory => m_GameMode == GameMode.Event && m_CurWorld == EventStoryWorld;

    /// <summary>A dungeon's world, and not a map of the festival.</summary>
    public bool IsDungeon => m_GameMode == GameMode.Event && m_CurWorld > LastFestivalMap && !IsEventStory;
}
